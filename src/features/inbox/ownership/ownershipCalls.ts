import type {CallOptions} from '@/core/http/apiClient'
import {claimCommentThread, getThreadComments, releaseCommentThread, transferCommentThread} from '@/features/inbox/commentService'
import {
  claimSocialConversation,
  getSocialMessages,
  releaseSocialConversation,
  transferSocialConversation,
} from '@/features/inbox/socialService'
import {claimWaConversation, getWaMessages, releaseWaConversation, transferWaConversation} from '@/features/inbox/whatsappService'

/** How a conversation changes hands, by its family. To `read` it marks it as read for everybody. */
export const OWNERSHIP_CALLS = {
  whatsapp: {
    read: async (id: string, options: CallOptions) => (await getWaMessages(id, 1, 1, options)).conversation,
    claim: claimWaConversation,
    transfer: transferWaConversation,
    release: releaseWaConversation,
  },
  social: {
    read: async (id: string, options: CallOptions) => (await getSocialMessages(id, 1, 1, options)).conversation,
    claim: claimSocialConversation,
    transfer: transferSocialConversation,
    release: releaseSocialConversation,
  },
  comment: {
    read: async (id: string, options: CallOptions) => (await getThreadComments(id, {pageSize: 1}, options)).thread,
    claim: claimCommentThread,
    transfer: transferCommentThread,
    release: releaseCommentThread,
  },
}

export type OwnedSource = keyof typeof OWNERSHIP_CALLS
