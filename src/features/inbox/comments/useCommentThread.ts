import {useOpenConversation} from '@/features/inbox/chat/useOpenConversation'
import {createCommentThread} from './createCommentThread'

export const useCommentThread = (threadId?: string) => useOpenConversation(threadId ?? '', createCommentThread)

export type OpenThread = ReturnType<typeof useCommentThread>
