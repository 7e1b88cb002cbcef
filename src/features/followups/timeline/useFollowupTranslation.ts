import {useState} from 'react'
import {createStore, useStore} from 'zustand'
import {firstText} from '@/entity/attachments/attachmentItem'
import {dependsOnTargetLang} from '@/entity/translation/dependsOnTargetLang'
import {splitTranslateRound} from '@/entity/translation/splitTranslateRound'
import {useOnLanguageChange} from '@/entity/translation/useOnLanguageChange'
import {translateFollowups, type FollowupEntityType} from '@/features/followups/followupService'

export interface FollowupTranslationEntry {
  status?: string
  translatedContent: string
  detectedLang: string | null
  /** The text that it was asked for. */
  content: string
}

interface Written {
  id: string
  content?: string | null
}

type Entries = ReadonlyMap<string, FollowupTranslationEntry>

const BATCH_SIZE = 60

/** The translations of one record's follow-ups into the language of the app. */
export function useFollowupTranslation(entityType: FollowupEntityType, entityId: string) {
  const [held, setHeld] = useState(() => createTranslator(entityType, entityId))
  let translator = held
  if (held.entityType !== entityType || held.entityId !== entityId) {
    translator = createTranslator(entityType, entityId)
    setHeld(translator)
  }
  useOnLanguageChange(translator.startOver)
  const entries = useStore(translator.store, state => state.entries)
  return {entries, translateRecords: translator.translateRecords, retry: translator.retry}
}

function createTranslator(entityType: FollowupEntityType, entityId: string) {
  const store = createStore(() => ({entries: new Map() as Entries, generation: 0}))
  const entryOf = (id: string) => store.getState().entries.get(id)
  const write = (written: [string, FollowupTranslationEntry][]) =>
    store.setState(({entries}) => ({entries: new Map([...entries, ...written])}))

  async function ask(ids: string[]) {
    const results = await translateFollowups(entityType, entityId, ids).catch(error => {
      console.warn('[followupTranslation] translate failed', error)
      return []
    })
    return new Map(results.map(result => [result.followupId, result]))
  }

  async function runRound(records: Written[]) {
    const {generation} = store.getState()
    const ids = records.map(({id}) => id)
    write(records.map(({id, content}) => [id, untranslated('pending', firstText(content))]))
    const {settled, retry} = splitTranslateRound(ids, await ask(ids))
    if (generation !== store.getState().generation) return

    // A follow-up that was edited meanwhile has a round of its own.
    const unchanged = records.filter(({id, content}) => entryOf(id)?.content === content)
    write(
      unchanged
        .filter(({id}) => settled.has(id))
        .map(({id, content}) => {
          const result = settled.get(id)
          const entry = untranslated(result ? result.status : 'failed', firstText(content))
          const detectedLang = firstText(result?.detectedLang) || null
          return [id, {...entry, translatedContent: firstText(result?.translatedContent), detectedLang}]
        }),
    )
    const again = unchanged.filter(({id}) => retry.includes(id))
    if (again.length > 0) await runRound(again)
  }

  function translateRecords(records: readonly Written[]) {
    const wanted = records.filter(({id, content}) => id && firstText(content).trim() && entryOf(id)?.content !== content)
    for (let start = 0; start < wanted.length; start += BATCH_SIZE) void runRound(wanted.slice(start, start + BATCH_SIZE))
  }

  function retry(record: Written) {
    if (entryOf(record.id)?.status === 'failed') void runRound([record])
  }

  function startOver() {
    const {entries, generation} = store.getState()
    const kept = [...entries].filter(([, {status}]) => !dependsOnTargetLang(status))
    store.setState({entries: new Map(kept), generation: generation + 1})
    translateRecords([...entries].map(([id, {content}]) => ({id, content})))
  }

  return {entityType, entityId, store, translateRecords, retry, startOver}
}

const untranslated = (status: string | undefined, content: string): FollowupTranslationEntry => ({
  status,
  translatedContent: '',
  detectedLang: null,
  content,
})
