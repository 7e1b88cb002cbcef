import {claimCommentThread, releaseCommentThread, transferCommentThread} from '../commentService'
import {claimSocialConversation, releaseSocialConversation, transferSocialConversation} from '../socialService'
import {claimWaConversation, releaseWaConversation, transferWaConversation} from '../whatsappService'

/** How a conversation changes hands, by its family. */
export const OWNERSHIP_CALLS = {
  whatsapp: {claim: claimWaConversation, transfer: transferWaConversation, release: releaseWaConversation},
  social: {claim: claimSocialConversation, transfer: transferSocialConversation, release: releaseSocialConversation},
  comment: {claim: claimCommentThread, transfer: transferCommentThread, release: releaseCommentThread},
}

export type OwnedSource = keyof typeof OWNERSHIP_CALLS
