import {useChat} from '@/features/inbox/chat/useChat'
import {SOCIAL_CHANNEL} from './socialChannel'

export const useSocialChat = (conversationId?: string | null) => useChat(conversationId ?? '', SOCIAL_CHANNEL)

export type SocialChat = ReturnType<typeof useSocialChat>
