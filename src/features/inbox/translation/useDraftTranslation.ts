import {useEffect, useRef, useState} from 'react'
import {useStore} from 'zustand'
import {secureStorage} from '@/core/device/secureStorage'
import {isSupportedLanguage, LANGUAGE_NATIVE_LABELS, SUPPORTED_LANGUAGES} from '@/core/language/i18n'
import {languageNameOf} from '@/core/language/languageNameOf'
import {useLanguage, useT} from '@/core/language/useT'
import type {Draft} from '@/features/inbox/chat/draft'
import {getConversationCustomerLang, translateInboxDraft, type InboxSource} from '@/features/inbox/inboxService'

const langOptions = SUPPORTED_LANGUAGES.map(value => ({value, label: LANGUAGE_NATIVE_LABELS[value]}))

/** `chosen` is the user's word and `suggested` the server's, so that no late answer can undo a choice. */
const startOf = (conversation: string) => ({
  conversation,
  chosen: '',
  suggested: '',
  customerLang: null as string | null,
  translating: false,
})

/** The stored choice; without one, what the server knows of the customer. */
async function findLanguage(source: InboxSource, conversationId: string, isWanted: () => boolean) {
  const stored = await secureStorage.getInboxDraftLang(source, conversationId).catch(() => null)
  if (isSupportedLanguage(stored)) return {chosen: stored, suggested: '', customerLang: null}
  const answer = isWanted() ? await getConversationCustomerLang({source, conversationId}).catch(() => null) : null
  return answer?.customerLang ? {chosen: '', suggested: answer.targetLang, customerLang: answer.customerLang} : null
}

/** Translates a reply into the customer's language before it is sent. */
export function useDraftTranslation(source: InboxSource, conversationId: string | null | undefined, draft: Draft) {
  const t = useT()
  const language = useLanguage()
  const conversation = `${source} ${conversationId}`
  const [state, setState] = useState(startOf(conversation))
  if (state.conversation !== conversation) setState(startOf(conversation))
  const {customerLang, translating} = state
  const {original, write} = useStore(draft)
  const targetLang = state.chosen || state.suggested
  const change = (fields: Partial<typeof state>) => setState(held => ({...held, ...fields}))

  const visit = useRef({isOver: false, isTranslating: false})
  const isDropped = useRef(false)

  useEffect(() => {
    const own = {isOver: false, isTranslating: false}
    visit.current = own
    if (conversationId)
      void findLanguage(source, conversationId, () => !own.isOver).then(found => {
        if (!found || own.isOver) return
        setState(held => ({...held, ...found, chosen: held.chosen || found.chosen}))
      })
    return () => {
      own.isOver = true
    }
  }, [source, conversationId])

  function chooseTargetLang(code: string) {
    if (!isSupportedLanguage(code)) return
    change({chosen: code})
    if (conversationId) secureStorage.setInboxDraftLang(source, conversationId, code).catch(() => {})
  }

  async function translate() {
    const text = draft.getState().text.trim()
    const own = visit.current
    if (!text || !conversationId || own.isTranslating) return
    own.isTranslating = true
    isDropped.current = false
    change({translating: true})
    // The HTTP client tells of a failure.
    const answer = await translateInboxDraft({source, conversationId, text, targetLang: targetLang || undefined}).catch(() => null)
    own.isTranslating = false
    if (own.isOver) return
    change({translating: false})
    if (!answer?.text) return
    if (!targetLang && answer.targetLang) change({suggested: answer.targetLang})
    // What was typed or sent meanwhile stays as it is.
    if (isDropped.current || draft.getState().text.trim() !== text) return
    draft.setState({text: answer.text, original: text, caret: answer.text.length})
  }

  /** The translation that is on its way will leave the draft alone. */
  function dropPending() {
    isDropped.current = true
  }

  function undo() {
    if (original) draft.setState({text: original, original: '', caret: original.length})
  }

  const hint = isSupportedLanguage(customerLang) ? 'inbox.draftTranslateHintCustomer' : 'inbox.draftTranslateHintUnsupported'

  return {
    targetLang,
    targetLangLabel: isSupportedLanguage(targetLang) ? LANGUAGE_NATIVE_LABELS[targetLang] : t('inbox.draftTranslateLangAuto'),
    langOptions,
    translateHint: customerLang ? t(hint, {lang: languageNameOf(customerLang, language)}) : t('inbox.draftTranslateHintDefault'),
    translating,
    originalDraft: original,
    chooseTargetLang,
    translate,
    undo,
    dropPending,
    onChangeDraft: write,
  }
}

export type DraftTranslation = ReturnType<typeof useDraftTranslation>
