import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {PendingRecordingsBanner} from './queue/PendingRecordingsBanner'

export function RecordingsScreen() {
  const t = useT()
  return (
    <DvDetailPage title={t('tabs.voiceRecord')} fixedHeader={<PendingRecordingsBanner />}>
      <DvEmpty title={t('common.comingSoon')} />
    </DvDetailPage>
  )
}
