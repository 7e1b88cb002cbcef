import {useChat} from '@/features/inbox/chat/useChat'
import {WA_CHANNEL} from './waChannel'

export const useWaChat = (conversationId?: string | null) => useChat(conversationId ?? '', WA_CHANNEL)

export type WaChat = ReturnType<typeof useWaChat>
