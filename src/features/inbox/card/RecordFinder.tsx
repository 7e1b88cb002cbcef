import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {DvInput} from '@/design/inputs/DvInput'
import {PickNotice} from '@/design/picking/PickNotice'
import {MatchRows} from './MatchRows'
import type {RecordSearch} from './useRecordSearch'

interface RecordFinderProps {
  search: RecordSearch
  working: boolean
}

export function RecordFinder({search, working}: RecordFinderProps) {
  const {text, changeText, searching, failed, retry, rows, chosen, choose} = search
  const t = useT()
  const placeholder = t('socialComments.customerCard.searchPlaceholder')
  return (
    <>
      <DvText variant="caption" color="secondary">
        {t('socialComments.customerCard.linkExistingHint')}
      </DvText>
      <DvInput dense accessibilityLabel={placeholder} placeholder={placeholder} value={text} onChangeText={changeText} />
      {searching && <DvSpinner />}
      {failed && <PickNotice text={t('search.error')} onRetry={retrying(retry)} />}
      {!searching && !failed && text.trim() !== '' && rows.length === 0 && (
        <DvText variant="caption" color="secondary">
          {t('socialComments.customerCard.searchEmpty')}
        </DvText>
      )}
      {rows.length > 0 && <MatchRows rows={rows} texts="inbox" chosen={chosen} onChoose={row => working || choose(row)} />}
    </>
  )
}
