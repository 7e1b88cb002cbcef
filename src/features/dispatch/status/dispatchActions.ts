import type {dispatchPermissionsOf} from '@/core/identity/useDispatchPermissions'
import type {TextKey} from '@/core/language/i18n'
import {DISPUTE_ALLOWED_FROM, FOLLOWUP_ALLOWED_STATUSES, type DispatchStatus} from './dispatchStatus'

export type ProviderActionKey = 'cancel' | 'urge' | 'confirm' | 'regenerate' | 'resolve'
export type PartnerActionKey = 'reject' | 'accept' | 'followup' | 'complete' | 'dispute'
export type DispatchActionKey = ProviderActionKey | PartnerActionKey

export type DispatchPermissions = Partial<ReturnType<typeof dispatchPermissionsOf>>

export interface DispatchAction<Key extends DispatchActionKey> {
  key: Key
  statuses: readonly DispatchStatus[]
  right?: keyof DispatchPermissions
  /** "danger" is outlined, too. */
  look: 'contained' | 'outlined' | 'danger'
  /** Asked before the action. */
  question?: TextKey
  /** Instead of the key's own text. */
  label?: TextKey
}

const URGE = {key: 'urge', right: 'canUrgeDispatch', question: 'dispatches.confirmUrge'} as const

export const PROVIDER_ACTIONS: readonly DispatchAction<ProviderActionKey>[] = [
  {key: 'cancel', statuses: ['dispatched'], right: 'canCancelDispatch', look: 'danger', question: 'dispatches.confirmCancel'},
  {...URGE, statuses: ['dispatched'], look: 'contained'},
  {...URGE, statuses: ['accepted'], look: 'outlined'},
  {key: 'confirm', statuses: ['completed'], right: 'canConfirmDispatch', look: 'contained', question: 'dispatches.confirmConfirm'},
  // Regenerating has no right of its own.
  {...URGE, key: 'regenerate', statuses: ['rejected', 'expired'], look: 'contained', question: 'dispatches.confirmRegenerate'},
  {key: 'resolve', statuses: ['disputed'], right: 'canResolveDispatch', look: 'contained'},
]

export const PARTNER_ACTIONS: readonly DispatchAction<PartnerActionKey>[] = [
  {key: 'reject', statuses: ['dispatched'], right: 'canRejectMyDispatch', look: 'danger'},
  {key: 'accept', statuses: ['dispatched'], right: 'canAcceptMyDispatch', look: 'contained', question: 'dispatches.confirmAccept'},
  {key: 'followup', statuses: FOLLOWUP_ALLOWED_STATUSES, look: 'outlined'},
  {key: 'complete', statuses: ['accepted'], right: 'canCompleteMyDispatch', look: 'contained', question: 'dispatches.confirmComplete'},
  {key: 'dispute', statuses: DISPUTE_ALLOWED_FROM, right: 'canDisputeMyDispatch', look: 'danger'},
]

export const offeredActions = <Key extends DispatchActionKey>(
  actions: readonly DispatchAction<Key>[],
  status: DispatchStatus | undefined,
  permissions: DispatchPermissions,
) => actions.filter(({statuses, right}) => status && statuses.includes(status) && (!right || permissions[right]))
