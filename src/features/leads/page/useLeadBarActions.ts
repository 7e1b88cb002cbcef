import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import type {DetailBarAction} from '@/entity/page/BottomActionBar'
import {useRecordActions} from '@/entity/page/useRecordActions'
import type {CustomerListScope} from '@/features/customers/customerService'
import {useLeadCardActions} from '@/features/leads/actions/useLeadCardActions'
import type {LeadDetail} from './useLeadDetail'

export type LeadPageSheet = 'edit' | 'convert' | 'transfer' | 'tags'

const ENDINGS = [
  {key: 'closeLead', status: 'closed', text: 'close', icon: 'close-circle-outline'},
  {key: 'unqualifyLead', status: 'unqualified', text: 'markUnqualified', icon: 'ban-outline'},
] as const

/** The actions at the foot of a lead's page, in their order: those of its card, then the page's own. */
export function useLeadBarActions(
  detail: LeadDetail,
  scope: CustomerListScope,
  open: (sheet: LeadPageSheet) => void,
  writeFollowup: () => void,
): DetailBarAction[] {
  const {isTerminal, hasOwner, isOwnedByMe, canUpdate} = detail
  const t = useT()
  const {fullActions} = useLeadCardActions(scope)
  const leadCardActions = useRecordActions(fullActions, {
    claimFromPublicSea: !isTerminal && !hasOwner && {icon: 'hand-right-outline', onPress: detail.handleClaim},
    writeFollowup: !isTerminal && {icon: 'chatbubbles-outline', onPress: writeFollowup},
    editLead: {icon: 'create-outline', onPress: () => open('edit')},
    convertToCustomer: !isTerminal && {icon: 'swap-horizontal-outline', onPress: () => open('convert')},
    transferOwner: {icon: 'people-outline', onPress: () => open('transfer')},
    assignFromPublicSea: {icon: 'people-outline', onPress: () => open('transfer')},
    releaseToPublicSea: !isTerminal && isOwnedByMe && {icon: 'arrow-up-circle-outline', onPress: detail.handleRelease},
    deleteLead: {icon: 'trash-outline', onPress: detail.handleDelete},
  })
  if (!canUpdate) return leadCardActions

  const endings = ENDINGS.map(({key, status, text, icon}) => ({
    key,
    icon,
    label: t(`leads.action.${text}`),
    onPress: () =>
      showConfirm({
        title: t(`leads.action.${text}`),
        body: t(`leads.action.${text}Confirm`),
        confirmText: t('common.confirm'),
        onConfirm: () => detail.handleStatusChange(status),
      }),
  }))
  return [
    ...leadCardActions,
    {key: 'editTags', label: t('common.editTags'), icon: 'pricetags-outline', onPress: () => open('tags')},
    ...(isTerminal ? [] : endings),
  ]
}
