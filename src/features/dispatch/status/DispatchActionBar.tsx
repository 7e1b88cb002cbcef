import {StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {tokens} from '@/design/theme/tokens'
import {ButtonBar} from '@/entity/page/ButtonBar'
import {
  offeredActions,
  PARTNER_ACTIONS,
  PROVIDER_ACTIONS,
  type DispatchAction,
  type DispatchActionKey,
  type DispatchPermissions,
  type PartnerActionKey,
  type ProviderActionKey,
} from './dispatchActions'
import {REGENERATE_LIMIT, type DispatchStatus} from './dispatchStatus'

interface Acting<Key> {
  onAction: (key: Key) => unknown
  /** Its button spins, and the others are disabled. */
  busyAction?: DispatchActionKey | null
}

interface SideProps<Key> extends Acting<Key> {
  status?: DispatchStatus
  permissions: DispatchPermissions
}

interface ProviderProps extends SideProps<ProviderActionKey> {
  regenerateCount?: number | null
  canResolveThis?: boolean | null
}

/** The provider's bar. Its question closes at once. */
export function DispatchProviderActionSheet(props: ProviderProps) {
  const {status, permissions, regenerateCount, canResolveThis, onAction, busyAction} = props
  // The button stays: whether there is a further link is for the server to say.
  const isAtLimit = (regenerateCount ?? 0) >= REGENERATE_LIMIT
  const actions = offeredActions(PROVIDER_ACTIONS, status, permissions)
    .filter(({key}) => key !== 'resolve' || canResolveThis !== false)
    .map(action =>
      action.key === 'regenerate' && isAtLimit ? {...action, label: 'dispatches.regenerateLimitReached' as const} : action,
    )
  return <DispatchActionBar actions={actions} busyAction={busyAction} onAction={key => void onAction(key)} />
}

/** The partner's bar. Its question stays, locked, until the promise of `onAction` has ended. */
export function DispatchPartnerActionSheet({status, permissions, ...acting}: SideProps<PartnerActionKey>) {
  return <DispatchActionBar actions={offeredActions(PARTNER_ACTIONS, status, permissions)} {...acting} />
}

function DispatchActionBar<Key extends DispatchActionKey>(props: Acting<Key> & {actions: DispatchAction<Key>[]}) {
  const {actions, onAction, busyAction} = props
  const t = useT()
  if (actions.length === 0) return null
  const nameOf = (key: DispatchActionKey) => t(`dispatches.actions.${key}`)

  function press({key, question}: DispatchAction<Key>) {
    if (busyAction) return
    if (!question) return void onAction(key)
    // "Confirm" and "Cancel" would leave open what is cancelled.
    const buttons =
      key === 'cancel'
        ? {confirmText: nameOf(key), cancelText: t('common.back')}
        : {confirmText: t('common.confirm'), cancelText: t('common.cancel')}
    showConfirm({title: nameOf(key), body: t(question), ...buttons, onConfirm: () => onAction(key)})
  }

  return (
    <ButtonBar>
      {actions.map(action => (
        <DvButton
          key={action.key}
          evenWidth
          variant={action.look === 'contained' ? 'contained' : 'outlined'}
          color={action.look === 'danger' ? 'danger' : 'primary'}
          loading={busyAction === action.key}
          disabled={Boolean(busyAction) && busyAction !== action.key}
          labelStyle={actions.length > 2 && styles.tight}
          onPress={() => press(action)}
        >
          {action.label ? t(action.label) : nameOf(action.key)}
        </DvButton>
      ))}
    </ButtonBar>
  )
}

const styles = StyleSheet.create({
  // Three labels on a narrow phone.
  tight: {fontSize: tokens.fontSize.xs, marginHorizontal: 2},
})
