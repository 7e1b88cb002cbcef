import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {failureText} from '@/core/feedback/failureText'
import {retrying} from '@/core/feedback/retrying'
import type {CallOptions} from '@/core/http/apiClient'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvListPage} from '@/design/pages/DvListPage'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {tokens} from '@/design/theme/tokens'
import {useLoaded, type Loaded} from '@/entity/loading/useLoaded'
import {PendingRecordingsBanner} from '@/features/voice/queue/PendingRecordingsBanner'
import {listRecordings, type VoiceRecording} from '@/features/voice/voiceService'
import {RecordingCard} from './RecordingCard'
import {RecordingsBar} from './RecordingsBar'

const ROOM_FOR_BAR = 100

function loadRecordings(options?: CallOptions) {
  return listRecordings({pageSize: 50}, options).then(
    ({items}) => items,
    error => {
      console.warn('[recordings] load failed', error)
      throw error
    },
  )
}

export function RecordingsScreen() {
  const t = useT()
  const {bottom} = useSafeAreaInsets()
  const recordings = useLoaded('recordings', loadRecordings)
  useOnFocus(recordings.reload, {skipFirst: true})
  return (
    <DvListPage<VoiceRecording>
      title={t('voice.list.title')}
      fixedHeader={<PendingRecordingsBanner onUploaded={recordings.reload} />}
      onRefresh={recordings.refresh}
      refreshing={recordings.refreshing}
      listProps={{
        data: recordings.data ?? [],
        keyExtractor: ({recordingId}, index) => recordingId ?? String(index),
        renderItem: renderCard,
        ListEmptyComponent: <WithoutCards recordings={recordings} />,
        contentContainerStyle: {flexGrow: 1, paddingBottom: ROOM_FOR_BAR + bottom},
      }}
      sheets={<RecordingsBar />}
    />
  )
}

const renderCard = ({item}: {item: VoiceRecording}) => <RecordingCard recording={item} />

function WithoutCards({recordings: {loading, refreshing, error, reload}}: {recordings: Loaded<VoiceRecording[]>}) {
  const t = useT()
  if (loading || refreshing) {
    return (
      <View accessible role="progressbar" aria-label={t('common.loading')} style={styles.tiles}>
        {[0, 1, 2, 3].map(tile => (
          <DvCard key={tile} style={styles.tiles}>
            <DvSkeleton width="55%" />
            <DvSkeleton height={12} />
            <DvSkeleton width="35%" height={12} />
          </DvCard>
        ))}
      </View>
    )
  }
  return (
    <View style={styles.centred}>
      {error ? (
        <DvEmpty
          icon="cloud-offline-outline"
          title={t('voice.list.loadFailed')}
          description={failureText(error, t('voice.list.loadFailed'))}
          buttonText={t('common.retry')}
          onButtonPress={retrying(reload)}
        />
      ) : (
        <DvEmpty icon="mic-outline" title={t('voice.list.emptyTitle')} description={t('voice.list.emptyDesc')} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({tiles: {gap: tokens.spacing.md}, centred: {flex: 1, justifyContent: 'center'}})
