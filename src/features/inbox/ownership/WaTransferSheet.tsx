import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {HandOverSheet} from '@/entity/pickers/HandOverSheet'
import {getUserOptions} from '@/entity/pickers/userOptionService'
import {asWarning} from '@/features/inbox/asWarning'
import {OWNERSHIP_CALLS, type OwnedSource} from './ownershipCalls'

interface WaTransferSheetProps {
  visible: boolean
  conversationId: string | null
  source?: OwnedSource
  /** It has news that the colleague is to see as such. */
  unread?: boolean
  onClose: () => void
  /** Without `ownerId` nobody knows whether it was handed over. */
  onSuccess: (ownerId?: string) => void
}

/** Hands a conversation of any family to a colleague. */
export function WaTransferSheet(props: WaTransferSheetProps) {
  const {visible, conversationId, source = 'whatsapp', unread = false, onClose, onSuccess} = props
  const t = useT()
  const ownId = useAuthStore(({user}) => user?.id)
  return (
    <HandOverSheet
      visible={visible}
      onClose={onClose}
      scope="inbox.transfer"
      texts={{
        title: t('inbox.transferTarget'),
        searchPlaceholder: t('customerTransfer.searchPlaceholder'),
        noMatch: t('common.noData'),
        confirm: t('inbox.transferConfirm'),
        success: t('inbox.transferred'),
      }}
      failureReport={asWarning(t('inbox.actionFailed'))}
      loadColleagues={getUserOptions}
      leftOutId={ownId}
      subject={conversationId}
      read={unread ? undefined : OWNERSHIP_CALLS[source].read}
      send={conversationId ? userId => OWNERSHIP_CALLS[source].transfer(conversationId, userId) : null}
      onSuccess={onSuccess}
    />
  )
}
