import {useAuthStore} from '@/core/identity/authStore'
import {isTenantAdmin} from '@/core/identity/permissions'
import {translate} from '@/core/language/i18n'
import {showActionSheet} from '@/design/sheets/confirmSheet'
import {claimConversation} from '@/features/inbox/ownership/claimConversation'
import {conversationChanges, type ChangeKind} from '@/features/inbox/ownership/conversationChanges'
import {ownershipActions} from '@/features/inbox/ownership/ownershipActions'
import type {ChatConversation} from './chatChannel'
import type {ChatTexts} from './chatTexts'

/** A family of conversations, as its chat's frame needs to know it. */
export interface ChatKind extends ChangeKind {
  texts: ChatTexts
}

interface OpenChat {
  id: string
  conv: ChatConversation
  patchConv: (fields: ChatConversation) => void
  onTransfer: () => void
}

/** Offers what the user may do with the conversation. A failure but that of a claim is told by the sheet. */
export function showChatActions(kind: ChatKind, {id, conv, patchConv, onTransfer}: OpenChat) {
  const {source, texts} = kind
  const text = (name: keyof ChatTexts) => translate(texts[name])

  const handlers = {
    claim: () =>
      claimConversation({
        source,
        id,
        texts: {claimed: text('claimed'), failed: text('actionFailed')},
        onOwner: ownerId => patchConv({ownerId}),
      }),
    transfer: onTransfer,
    ...conversationChanges(kind, id, patchConv),
  }

  const {user} = useAuthStore.getState()
  const offered = [
    ...ownershipActions(conv, {currentUserId: user?.id, isAdmin: isTenantAdmin(user?.role)}),
    conv.status === 'open' ? 'close' : 'reopen',
  ] as const
  showActionSheet({title: text('title'), actions: offered.map(key => ({key, label: text(key), onPress: handlers[key]}))})
}
