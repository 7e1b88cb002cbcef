import {router, type Href} from 'expo-router'
import {useRef, useState} from 'react'
import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import {pathTo} from '@/core/http/path'
import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {asWarning} from '../asWarning'
import type {InboxConversation} from '../inboxService'
import {claimConversation} from '../ownership/claimConversation'
import type {OwnershipAction} from '../ownership/ownershipActions'
import {OWNERSHIP_CALLS} from '../ownership/ownershipCalls'
import type {CursorListState} from './useCursorList'

const sourceOf = (row: InboxConversation | null) => (row?.source === 'social' ? 'social' : 'whatsapp')

/** What a tap and a swipe do with a row, and the properties of the transfer sheet. */
export function useConversationActions(patchItem: CursorListState<InboxConversation>['patchItem']) {
  const t = useT()
  const ownName = useAuthStore(({user}) => user?.name ?? null)
  const [transferring, setTransferring] = useState<InboxConversation | null>(null)
  // A slow claim holds up only its own row.
  const claiming = useRef(new Set<string>())

  function open(row: InboxConversation) {
    patchItem(row.id, {unreadCount: 0})
    const chat = pathTo(sourceOf(row) === 'social' ? '/inbox/social' : '/whatsapp', row.id)
    if (chat) router.push({pathname: chat, params: row.displayName ? {name: row.displayName} : {}} as Href)
  }

  async function claim(row: InboxConversation) {
    const {id} = row
    if (claiming.current.has(id)) return
    claiming.current.add(id)
    await claimConversation({
      source: sourceOf(row),
      id,
      texts: {claimed: t('inbox.claimed'), failed: t('inbox.actionFailed')},
      onOwner: (ownerId, won) => patchItem(id, won ? {ownerId, ownerName: ownName} : {ownerId}),
    })
    claiming.current.delete(id)
  }

  function release(row: InboxConversation) {
    const released = () => {
      patchItem(row.id, {ownerId: null, ownerName: null})
      showToast({message: t('inbox.released'), kind: 'success'})
    }
    const failed = (error: unknown) => reportFailure('inbox.release', error, asWarning(t('inbox.actionFailed')))
    showConfirm({
      title: t('inbox.release'),
      body: t('inbox.releaseConfirm'),
      confirmText: t('inbox.release'),
      cancelText: t('common.cancel'),
      onConfirm: () => OWNERSHIP_CALLS[sourceOf(row)].release(row.id).then(released, failed),
    })
  }

  const onPress = useRowHandler(open)
  const onAction = useRowHandler((key: OwnershipAction, row: InboxConversation) => {
    if (key === 'claim') void claim(row)
    else if (key === 'release') release(row)
    else setTransferring(row)
  })
  return {
    onPress,
    onAction,
    transferSheet: {
      visible: transferring !== null,
      conversationId: transferring?.id ?? null,
      source: sourceOf(transferring),
      onClose: () => setTransferring(null),
      onSuccess: (ownerId: string) => transferring && patchItem(transferring.id, {ownerId, ownerName: null}),
    } as const,
  }
}
