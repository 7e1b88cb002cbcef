import {useEffect, useState} from 'react'
import {useStore, type StoreApi} from 'zustand'
import {useOnFocus} from '@/design/pages/useOnFocus'

const POLL_MS = 15_000

/** Loads a chat or a thread, and polls it while the screen has the focus. Another id starts afresh. */
export function useOpenConversation<State, Drafts, Operations extends Record<'load' | 'poll', () => Promise<void>>>(
  id: string,
  create: () => {store: StoreApi<State>; drafts: Drafts; operations: Operations},
) {
  const [before, setOpen] = useState(() => ({id, ...create()}))
  const open = before.id === id ? before : {id, ...create()}
  if (open !== before) setOpen(open)
  const {store, drafts, operations} = open

  useEffect(() => void operations.load(), [operations])
  useOnFocus(operations.poll, {everyMs: POLL_MS, onlyLater: true})

  return {id, ...useStore(store), ...drafts, ...operations}
}
