import {useEffect} from 'react'
import {useRowHandler} from '@/design/lists/useRowHandler'
import type {InboxSource} from '@/features/inbox/inboxService'
import type {MessageTranslationEntry} from './createMessageTranslator'
import {useMessageTranslation, type TranslatableMessage} from './useMessageTranslation'

export interface RowTranslation {
  translation?: MessageTranslationEntry
  translating: boolean
  translateMaxLength: number
  translatable: boolean
  onTranslate: (messageId: string) => void
}

/** The translations of a chat or thread, as its header and its bubbles take them. */
export function useRowTranslations(source: InboxSource, messages: TranslatableMessage[]) {
  const {entries, pending, maxLength, canTranslate, translatePending, ...translation} = useMessageTranslation(source)
  useEffect(() => void translatePending(messages), [translatePending, messages])
  const onTranslate = useRowHandler((messageId: string) => {
    const message = messages.find(held => held.id === messageId)
    if (message) void translation.translateOne(message)
  })

  /** Null for a row that is no message. Another row's translation changes none of these properties. */
  function translationOf(message: TranslatableMessage | null): RowTranslation {
    if (!message || !canTranslate(message)) return {translatable: false, translating: false, translateMaxLength: 0, onTranslate}
    const entry = entries[message.id]
    const translating = pending[message.id] === true
    return {translatable: true, translation: entry, translating, translateMaxLength: entry ? maxLength : 0, onTranslate}
  }

  return {
    translationOf,
    autoTranslate: translation.autoTranslate,
    onAutoTranslate: (on: boolean) => translation.setAutoTranslate(on, messages),
  }
}
