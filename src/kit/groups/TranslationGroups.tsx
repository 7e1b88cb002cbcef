/*
 * Shows the translation block under a message in four states, and the bar that translates a draft.
 */
import {useState} from 'react'
import {createDraft} from '@/features/inbox/chat/draft'
import {DraftTranslateBar} from '@/features/inbox/translation/DraftTranslateBar'
import {MessageTranslationBlock} from '@/features/inbox/translation/MessageTranslationBlock'
import {useDraftTranslation} from '@/features/inbox/translation/useDraftTranslation'
import {Group} from './Group'

const TRANSLATED = {status: 'translated', translatedBody: 'When can you come and measure?', detectedLang: 'ar', truncated: true}
/**
 * In turn: no entry yet, a failed one, one already in the reader's language, and a translated one.
 * The status stands after the spread so that it replaces 'translated'.
 */
const ENTRIES = [undefined, {...TRANSLATED, status: 'failed'}, {...TRANSLATED, status: 'same_language'}, TRANSLATED]

const TEXT = 'Tomorrow at ten'

export function TranslationGroups() {
  // createDraft is passed uncalled, so React runs it for the first render only and the hook keeps
  // getting the same draft.
  const [draft] = useState(createDraft)
  const translation = useDraftTranslation('whatsapp', null, draft)
  return (
    <>
      <Group name="MessageTranslationBlock">
        {ENTRIES.map((entry, i) => (
          <MessageTranslationBlock key={i} entry={entry} loading={false} maxLength={1000} onTranslate={() => {}} />
        ))}
      </Group>
      <Group name="DraftTranslateBar">
        <DraftTranslateBar translation={{...translation, originalDraft: TEXT}} draft={TEXT} />
      </Group>
    </>
  )
}
