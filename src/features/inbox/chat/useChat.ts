import type {ChatChannel, ChatConversation, ChatMessage} from './chatChannel'
import {createChat} from './createChat'
import {openChat} from './openChat'
import {useOpenConversation} from './useOpenConversation'

export type Chat<Message extends ChatMessage, Conversation extends ChatConversation> = ReturnType<
  typeof useChat<Message, Conversation>
>

export function useChat<Message extends ChatMessage, Conversation extends ChatConversation>(
  id: string,
  channel: ChatChannel<Message, Conversation>,
) {
  return useOpenConversation(id, () => openChat(channel.source, id, () => createChat(id, channel)))
}
