import {showToast} from '@/core/feedback/toastStore'
import {useAuthStore} from '@/core/identity/authStore'
import {isTenantAdmin} from '@/core/identity/permissions'
import {translate} from '@/core/language/i18n'
import {showActionSheet, showConfirm} from '@/design/sheets/confirmSheet'
import {claimConversation} from '../ownership/claimConversation'
import {ownershipActions} from '../ownership/ownershipActions'
import {OWNERSHIP_CALLS, type OwnedSource} from '../ownership/ownershipCalls'
import type {ChatConversation} from './chatChannel'
import type {ChatTexts} from './chatTexts'

/** A family of conversations, as its chat's frame needs to know it. */
export interface ChatKind {
  source: OwnedSource
  texts: ChatTexts
  close: (id: string) => Promise<unknown>
  reopen: (id: string) => Promise<unknown>
}

interface OpenChat {
  id: string
  conv: ChatConversation
  patchConv: (fields: ChatConversation) => void
  onTransfer: () => void
}

/** Offers what the user may do with the conversation. A failure but that of a claim is told by the sheet. */
export function showChatActions({source, texts, close, reopen}: ChatKind, {id, conv, patchConv, onTransfer}: OpenChat) {
  const text = (name: keyof ChatTexts) => translate(texts[name])

  async function change(call: (id: string) => Promise<unknown>, fields: ChatConversation, done: keyof ChatTexts) {
    await call(id)
    patchConv(fields)
    showToast({message: text(done), kind: 'success'})
  }

  const ask = (action: 'release' | 'close', onConfirm: () => Promise<void>) =>
    showConfirm({
      title: text(action),
      body: text(`${action}Confirm`),
      confirmText: text(action),
      cancelText: translate('common.cancel'),
      destructive: action === 'close',
      onConfirm,
    })

  const handlers = {
    claim: () =>
      claimConversation({
        source,
        id,
        texts: {claimed: text('claimed'), failed: text('actionFailed')},
        onOwner: ownerId => patchConv({ownerId}),
      }),
    transfer: onTransfer,
    release: () => ask('release', () => change(OWNERSHIP_CALLS[source].release, {ownerId: null}, 'released')),
    close: () => ask('close', () => change(close, {status: 'closed'}, 'closed')),
    reopen: () => change(reopen, {status: 'open'}, 'reopened'),
  }

  const {user} = useAuthStore.getState()
  const offered = [
    ...ownershipActions(conv, {currentUserId: user?.id, isAdmin: isTenantAdmin(user?.role)}),
    conv.status === 'open' ? 'close' : 'reopen',
  ] as const
  showActionSheet({title: text('title'), actions: offered.map(key => ({key, label: text(key), onPress: handlers[key]}))})
}
