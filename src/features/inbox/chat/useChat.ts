import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {useOnFocus} from '@/design/pages/useOnFocus'
import type {ChatChannel, ChatConversation, ChatMessage} from './chatChannel'
import {createChat} from './createChat'

const POLL_MS = 15_000

export type Chat<Message extends ChatMessage, Conversation extends ChatConversation> = ReturnType<
  typeof useChat<Message, Conversation>
>

/** Loads a conversation, and polls it while the screen has the focus. Another id starts afresh. */
export function useChat<Message extends ChatMessage, Conversation extends ChatConversation>(
  id: string,
  channel: ChatChannel<Message, Conversation>,
) {
  const [before, setOpen] = useState(() => ({id, ...createChat(id, channel)}))
  const open = before.id === id ? before : {id, ...createChat(id, channel)}
  if (open !== before) setOpen(open)
  const {store, operations} = open

  useEffect(() => void operations.load(), [operations])
  useOnFocus(operations.poll, {everyMs: POLL_MS, onlyLater: true})

  return {id, ...useStore(store), ...operations}
}
