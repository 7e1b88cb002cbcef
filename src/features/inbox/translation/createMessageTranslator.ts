import {createStore} from 'zustand'
import {dependsOnTargetLang} from '@/entity/translation/dependsOnTargetLang'
import {splitTranslateRound} from '@/entity/translation/splitTranslateRound'
import {translateInboxMessages, type InboxSource, type TranslationRecord} from '@/features/inbox/inboxService'

export interface MessageTranslationEntry {
  /** "failed", "same_language", "not_translatable", "empty"; any other is a translation. */
  status: string
  translatedBody: string
  detectedLang: string | null
  /** Only the first `maxLength` characters were translated. */
  truncated: boolean
}

interface Translations {
  entries: Record<string, MessageTranslationEntry>
  pending: Record<string, true>
  maxLength: number
}

const BATCH_SIZE = 60

const entryOf = (record: TranslationRecord | null): MessageTranslationEntry => ({
  status: record ? (record.status ?? '') : 'failed',
  translatedBody: record?.translatedBody ?? '',
  detectedLang: record?.detectedLang ?? null,
  truncated: Boolean(record?.truncated),
})

/** The translations of one open chat. */
export function createMessageTranslator() {
  const store = createStore<Translations>(() => ({entries: {}, pending: {}, maxLength: 0}))
  let generation = 0

  async function ask(source: InboxSource, messageIds: string[]) {
    const answer = await translateInboxMessages({source, messageIds}).catch(() => null)
    if (answer?.maxLength) store.setState({maxLength: answer.maxLength})
    return new Map(answer?.records.map(record => [record.messageId, record]))
  }

  async function translate(source: InboxSource, wanted: string[]) {
    const ids = [...new Set(wanted)].filter(Boolean)
    if (!ids.length) return
    store.setState(({pending}) => ({pending: {...pending, ...Object.fromEntries(ids.map(id => [id, true] as const))}}))
    const begunIn = generation
    for (let start = 0; start < ids.length && begunIn === generation; start += BATCH_SIZE) {
      const batch = ids.slice(start, start + BATCH_SIZE)
      const {settled, retry} = splitTranslateRound(batch, await ask(source, batch))
      if (begunIn !== generation) return
      store.setState(({entries, pending}) => ({
        entries: {...entries, ...Object.fromEntries([...settled].map(([id, record]) => [id, entryOf(record)]))},
        pending: Object.fromEntries(Object.entries(pending).filter(([id]) => !settled.has(id))),
      }))
      await translate(source, retry)
    }
  }

  function reset() {
    generation++
    store.setState({entries: {}, pending: {}})
  }

  /** For another language: what is under way is dropped and asked again too. */
  function translateAgain(source: InboxSource) {
    const {entries, pending} = store.getState()
    const kept = Object.fromEntries(Object.entries(entries).filter(([id, {status}]) => !dependsOnTargetLang(status) && !pending[id]))
    reset()
    store.setState({entries: kept})
    return translate(source, Object.keys({...entries, ...pending}).filter(id => !kept[id]))
  }

  return {store, translate, translateAgain, reset}
}
