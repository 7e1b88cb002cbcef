import {claimCommentThread, releaseCommentThread, transferCommentThread} from '@/features/inbox/commentService'
import {claimSocialConversation, releaseSocialConversation, transferSocialConversation} from '@/features/inbox/socialService'
import {claimWaConversation, releaseWaConversation, transferWaConversation} from '@/features/inbox/whatsappService'

/** How a conversation changes hands, by its family. */
export const OWNERSHIP_CALLS = {
  whatsapp: {claim: claimWaConversation, transfer: transferWaConversation, release: releaseWaConversation},
  social: {claim: claimSocialConversation, transfer: transferSocialConversation, release: releaseSocialConversation},
  comment: {claim: claimCommentThread, transfer: transferCommentThread, release: releaseCommentThread},
}

export type OwnedSource = keyof typeof OWNERSHIP_CALLS
