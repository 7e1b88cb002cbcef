import {reportFailure} from '@/core/feedback/reportFailure'
import {useAuthStore} from '@/core/identity/authStore'
import {isTenantAdmin, userHasPermission} from '@/core/identity/permissions'
import {translate} from '@/core/language/i18n'
import {showActionSheet, showConfirm} from '@/design/sheets/confirmSheet'
import {asWarning} from '@/features/inbox/asWarning'
import {closeCommentThread, hideComment, reopenCommentThread, unhideComment, type CommentRecord} from '@/features/inbox/commentService'
import {claimThread} from '@/features/inbox/ownership/claimThread'
import {conversationChanges, type ChangeKind} from '@/features/inbox/ownership/conversationChanges'
import {ownershipActions} from '@/features/inbox/ownership/ownershipActions'
import type {OpenThread} from './useCommentThread'

const THREAD_KIND: ChangeKind = {
  source: 'comment',
  close: closeCommentThread,
  reopen: reopenCommentThread,
  texts: {
    release: 'socialComments.actions.release',
    releaseConfirm: 'inbox.releaseConfirm',
    released: 'inbox.released',
    close: 'socialComments.actions.close',
    closeConfirm: 'inbox.closeConfirm',
    closed: 'inbox.closed',
    reopened: 'inbox.reopened',
  },
}

type Openers = Record<'transfer' | 'convertLead' | 'linkCustomer', () => void>

/** Offers what the user may do with the thread. Hiding is for the `target` of this moment, whatever comes later. */
export function showThreadActions(open: OpenThread, target: CommentRecord | undefined, openers: Openers) {
  const {id, thread, patchThread, patchComment, refreshSilently} = open
  if (!thread) return

  async function claim() {
    const ownerId = await claimThread(id)
    if (ownerId) patchThread({ownerId})
    await refreshSilently()
  }

  async function show(visibility: 'hidden' | 'visible') {
    if (!target) return
    try {
      await (visibility === 'hidden' ? hideComment : unhideComment)(target.id)
      patchComment({id: target.id, visibility})
      await refreshSilently()
    } catch (error) {
      reportFailure('inbox.hideComment', error, asWarning(translate('inbox.actionFailed')))
    }
  }

  const hide = () =>
    showConfirm({
      title: translate('socialComments.actions.hideConfirmTitle'),
      body: translate('socialComments.actions.hideConfirmBody'),
      confirmText: translate('socialComments.actions.hideOk'),
      cancelText: translate('common.cancel'),
      destructive: true,
      onConfirm: () => show('hidden'),
    })

  const handlers = {claim, hide, unhide: () => void show('visible'), ...openers, ...conversationChanges(THREAD_KIND, id, patchThread)}

  const {user} = useAuthStore.getState()
  const closed = thread.status === 'closed'
  const offered: (keyof typeof handlers)[] = []
  if (userHasPermission(user?.role, 'inbox', 'assign')) {
    const owned = {ownerId: thread.ownerId, status: closed ? 'closed' : 'open'}
    offered.push(...ownershipActions(owned, {currentUserId: user?.id, isAdmin: isTenantAdmin(user?.role)}))
  }
  if (userHasPermission(user?.role, 'inbox', 'manage')) {
    if (target) offered.push(target.visibility === 'hidden' ? 'unhide' : 'hide')
    if (!thread.leadId) offered.push('convertLead')
    offered.push('linkCustomer', closed ? 'reopen' : 'close')
  }
  if (offered.length === 0) return
  showActionSheet({
    title: translate('socialComments.mode.comment'),
    actions: offered.map(key => ({key, label: translate(`socialComments.actions.${key}`), onPress: handlers[key]})),
  })
}
