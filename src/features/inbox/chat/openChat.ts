import type {StoreApi} from 'zustand'
import {currentIdentity} from '@/core/identity/onIdentityChange'
import type {InboxSource} from '@/features/inbox/inboxService'

interface Conversation {
  store: Pick<StoreApi<unknown>, 'subscribe'>
  /** What is being written in it, with all that belongs to it. */
  drafts: Record<string, Pick<StoreApi<unknown>, 'subscribe'>>
  /** Whether something would be lost with this state. */
  isUnsettled: () => boolean
}

/** The conversations with drafts, or with replies that have not gone out, by person, source and id. */
const unsettled = new Map<string, unknown>()

/** A fresh state for the conversation, or the one in which this person's words wait since an earlier visit. */
export function openChat<Open extends Conversation>(source: InboxSource, id: string, create: () => Open): Open {
  const key = [currentIdentity(), source, id].join(' ')
  const waiting = unsettled.get(key) as Open | undefined
  if (waiting) return waiting

  const chat = create()
  function keepOrForget() {
    if (chat.isUnsettled()) unsettled.set(key, chat)
    else if (unsettled.get(key) === chat) unsettled.delete(key)
  }
  for (const {subscribe} of [chat.store, ...Object.values(chat.drafts)]) subscribe(keepOrForget)
  return chat
}
