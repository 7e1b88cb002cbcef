import {useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {DvInput} from '@/design/inputs/DvInput'
import {MatchRows} from './MatchRows'
import type {RecordSearch} from './useRecordSearch'

interface RecordFinderProps {
  search: RecordSearch
  working: boolean
}

export function RecordFinder({search: {text, changeText, searching, rows, chosen, choose}, working}: RecordFinderProps) {
  const t = useT()
  const placeholder = t('socialComments.customerCard.searchPlaceholder')
  return (
    <>
      <DvText variant="caption" color="secondary">
        {t('socialComments.customerCard.linkExistingHint')}
      </DvText>
      <DvInput dense accessibilityLabel={placeholder} placeholder={placeholder} value={text} onChangeText={changeText} />
      {searching && <DvSpinner />}
      {!searching && text.trim() !== '' && rows.length === 0 && (
        <DvText variant="caption" color="secondary">
          {t('socialComments.customerCard.searchEmpty')}
        </DvText>
      )}
      {rows.length > 0 && <MatchRows rows={rows} texts="inbox" chosen={chosen} onChoose={row => working || choose(row)} />}
    </>
  )
}
