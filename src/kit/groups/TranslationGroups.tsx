import {useState} from 'react'
import {DraftTranslateBar} from '@/features/inbox/translation/DraftTranslateBar'
import {MessageTranslationBlock} from '@/features/inbox/translation/MessageTranslationBlock'
import {useDraftTranslation} from '@/features/inbox/translation/useDraftTranslation'
import {Group} from './Group'

const TRANSLATED = {status: 'translated', translatedBody: 'When can you come and measure?', detectedLang: 'ar', truncated: true}
const ENTRIES = [undefined, {...TRANSLATED, status: 'failed'}, {...TRANSLATED, status: 'same_language'}, TRANSLATED]

export function TranslationGroups() {
  const [draft, setDraft] = useState('Tomorrow at ten')
  const translation = useDraftTranslation('whatsapp', null, draft, setDraft)
  return (
    <>
      <Group name="MessageTranslationBlock">
        {ENTRIES.map((entry, i) => (
          <MessageTranslationBlock key={i} entry={entry} loading={false} maxLength={1000} onTranslate={() => {}} />
        ))}
      </Group>
      <Group name="DraftTranslateBar">
        <DraftTranslateBar translation={{...translation, originalDraft: draft}} draft={draft} />
      </Group>
    </>
  )
}
