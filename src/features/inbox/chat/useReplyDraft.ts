import {useEffect, useState} from 'react'
import {reportFailure} from '@/core/feedback/reportFailure'
import {useT} from '@/core/language/useT'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {asWarning} from '@/features/inbox/asWarning'
import type {InboxSource} from '@/features/inbox/inboxService'
import {useDraftTranslation} from '@/features/inbox/translation/useDraftTranslation'
import type {ChatConversation, ChatMessage} from './chatChannel'
import type {ChatTexts} from './chatTexts'
import type {Chat} from './useChat'

/** The reply that is being written, with its translation and its way into the chat. */
export function useReplyDraft(
  source: InboxSource,
  chat: Pick<Chat<ChatMessage, ChatConversation>, 'id' | 'send' | 'lendComposer'>,
  texts: ChatTexts,
) {
  const t = useT()
  const [draft, setDraft] = useState('')
  const translation = useDraftTranslation(source, chat.id, draft, setDraft)

  const {lendComposer} = chat
  const takeBack = useRowHandler((text: string) => {
    if (draft.trim()) return false
    setDraft(text)
    return true
  })
  useEffect(() => lendComposer(takeBack), [lendComposer, takeBack])

  function send() {
    chat
      .send(draft, () => setDraft(''))
      .catch(error => reportFailure('inbox.send', error, asWarning(t(texts.actionFailed))))
  }

  return {draft, setDraft, translation, send, append: (text: string) => setDraft(now => now + text)}
}
