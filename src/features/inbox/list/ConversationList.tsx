import {useAuthStore} from '@/core/identity/authStore'
import {isTenantAdmin, userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import {useOnFocus} from '@/design/pages/useOnFocus'
import type {ConversationFilter} from '../inboxService'
import {WaTransferSheet} from '../ownership/WaTransferSheet'
import {CursorList} from './CursorList'
import {InboxConversationCard} from './InboxConversationCard'
import {useConversationActions} from './useConversationActions'
import {useInboxConversationList} from './useInboxConversationList'

/** The direct messages of all platforms. */
export function ConversationList({filter, showPlatform}: {filter: ConversationFilter; showPlatform: boolean}) {
  const t = useT()
  const currentUserId = useAuthStore(({user}) => user?.id)
  const isAdmin = useAuthStore(({user}) => isTenantAdmin(user?.role))
  // Who answers a customer is decided by the right to change customers, not by one of the inbox.
  const canUpdate = useAuthStore(({user}) => userHasPermission(user?.role, 'customers', 'update'))
  const list = useInboxConversationList(filter)
  const {onPress, onAction, transferSheet} = useConversationActions(list.patchItem)
  const now = list.loadedAt
  useOnFocus(list.refresh, {skipFirst: true})
  return (
    <>
      <CursorList
        list={list}
        renderRow={conversation => (
          <InboxConversationCard {...{conversation, currentUserId, isAdmin, canUpdate, showPlatform, now, onPress, onAction}} />
        )}
        emptyIcon="chatbubbles-outline"
        texts={{
          failed: t('inbox.listError'),
          retry: t('inbox.retrySend'),
          emptyTitle: t('inbox.listEmpty'),
          end: t('inbox.noMore'),
        }}
      />
      <WaTransferSheet {...transferSheet} />
    </>
  )
}
