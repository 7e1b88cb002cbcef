import {useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvInput} from '@/design/inputs/DvInput'
import {MatchRows} from './MatchRows'
import type {MatchRow} from './readMatches'
import type {RecordSearch} from './useRecordSearch'

interface RecordFinderProps {
  search: RecordSearch
  working: boolean
  onLink: (record: MatchRow) => void
}

export function RecordFinder({search: {text, changeText, searching, rows, chosen, choose}, working, onLink}: RecordFinderProps) {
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
      <DvButton variant="outlined" disabled={!chosen} loading={working} onPress={() => chosen && onLink(chosen)}>
        {t('inbox.confirmLink')}
      </DvButton>
    </>
  )
}
