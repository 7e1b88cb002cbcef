import {useEffect, useState} from 'react'
import {useStore} from 'zustand'
import {secureStorage} from '@/core/device/secureStorage'
import {useOnLanguageChange} from '@/entity/translation/useOnLanguageChange'
import type {InboxSource} from '@/features/inbox/inboxService'
import {createMessageTranslator} from './createMessageTranslator'

export interface TranslatableMessage {
  id: string
  direction?: string
  body?: string | null
  msgType?: string | null
}

/** A place has no words: its body is JSON. */
const defaultCanTranslate = ({direction, body, msgType}: TranslatableMessage) =>
  direction === 'inbound' && msgType !== 'location' && String(body ?? '').trim() !== ''

/**
 * Translations of received messages into the app's language. A chat calls `reset` for another conversation, and
 * `translatePending` whenever its messages or that function change. No function changes with an answer.
 */
export function useMessageTranslation(source: InboxSource, canTranslate = defaultCanTranslate) {
  const [translator] = useState(createMessageTranslator)
  const {store, translate, translateAgain, reset} = translator
  const {entries, pending, maxLength} = useStore(store)
  const [switched, setSwitched] = useState<boolean | null>(null)
  const autoTranslate = switched ?? false

  useEffect(() => {
    // A tap that came before the stored value wins.
    secureStorage.isInboxAutoTranslate().then(stored => setSwitched(tapped => tapped ?? stored), () => {})
    return reset
  }, [reset])
  useOnLanguageChange(() => void translateAgain(source))

  function translateNew(messages?: readonly TranslatableMessage[] | null) {
    const held = store.getState()
    const fresh = (messages ?? []).filter(message => canTranslate(message) && !held.entries[message.id] && !held.pending[message.id])
    void translate(source, fresh.map(({id}) => id))
  }

  function translateOne({id}: Pick<TranslatableMessage, 'id'>) {
    const held = store.getState()
    const entry = held.entries[id]
    if (!held.pending[id] && (!entry || entry.status === 'failed')) void translate(source, [id])
  }

  function translatePending(messages?: readonly TranslatableMessage[] | null) {
    if (autoTranslate) translateNew(messages)
  }

  function setAutoTranslate(on: boolean, messages?: readonly TranslatableMessage[] | null) {
    setSwitched(on)
    secureStorage.setInboxAutoTranslate(on).catch(() => {})
    if (on) translateNew(messages)
  }

  return {entries, pending, autoTranslate, maxLength, canTranslate, translateOne, translatePending, setAutoTranslate, reset}
}
