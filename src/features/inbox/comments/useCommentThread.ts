import {openChat} from '@/features/inbox/chat/openChat'
import {useOpenConversation} from '@/features/inbox/chat/useOpenConversation'
import {createCommentThread} from './createCommentThread'

export const useCommentThread = (threadId = '') =>
  useOpenConversation(threadId, () => openChat('comment', threadId, () => createCommentThread(threadId)))

export type OpenThread = ReturnType<typeof useCommentThread>
