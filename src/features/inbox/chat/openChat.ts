import {currentIdentity} from '@/core/identity/onIdentityChange'
import type {ChatChannel, ChatConversation, ChatMessage} from './chatChannel'
import {createChat} from './createChat'

/** The chats with replies that have not gone out, by person, channel and conversation. */
const unsettled = new Map<string, unknown>()

/** A fresh state for the conversation, or the one in which this person's unsent replies wait since an earlier visit. */
export function openChat<Message extends ChatMessage, Conversation extends ChatConversation>(
  id: string,
  channel: ChatChannel<Message, Conversation>,
) {
  type OpenChat = ReturnType<typeof createChat<Message, Conversation>>
  const key = [currentIdentity(), channel.source, id].join(' ')
  const waiting = unsettled.get(key) as OpenChat | undefined
  if (waiting) return waiting

  const chat = createChat(id, channel)
  chat.store.subscribe(() => {
    if (chat.isUnsettled()) unsettled.set(key, chat)
    else if (unsettled.get(key) === chat) unsettled.delete(key)
  })
  return chat
}
