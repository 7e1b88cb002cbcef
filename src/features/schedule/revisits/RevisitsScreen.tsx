import {router} from 'expo-router'
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvSegmentedTabs, type SegmentedOption} from '@/design/controls/DvSegmentedTabs'
import {PageFrame} from '@/design/pages/PageFrame'
import {tokens} from '@/design/theme/tokens'
import {PagedList} from '@/entity/list/PagedList'
import {useModuleNavBack} from '@/shell/navigation/useModuleNavBack'
import {RevisitCard} from './RevisitCard'
import {REVISIT_STATUSES, type RevisitStatus} from './revisitService'
import {useRevisitList} from './useRevisitList'

type Segment = 'all' | 'mine' | RevisitStatus

function filterOf(segment: Segment) {
  if (segment === 'all') return {}
  return segment === 'mine' ? {reviewerId: 'me'} : {status: segment}
}

const openRevisit = (id: string) => router.navigate({pathname: '/revisits/[id]', params: {id}})

export function RevisitsScreen() {
  const t = useT()
  const back = useModuleNavBack()
  const [segment, setSegment] = useState<Segment>('all')
  const list = useRevisitList(filterOf(segment))
  const segments: SegmentedOption<Segment>[] = [
    {value: 'all', label: t('common.filterAll')},
    {value: 'mine', label: t('revisits.tab.mine')},
    ...REVISIT_STATUSES.map(value => ({value, label: t(`revisits.status.${value}`)})),
  ]
  const total = !list.loading && list.items.length > 0 && (
    <DvText variant="caption" color="tertiary" style={styles.total}>
      {list.total}
    </DvText>
  )

  return (
    <PageFrame {...back} title={t('revisits.title')} navRight={total}>
      <View style={styles.segments}>
        <DvSegmentedTabs scrollable density="sm" value={segment} options={segments} onChange={setSegment} />
      </View>
      <PagedList
        list={list}
        skeletons={5}
        emptyIcon="repeat-outline"
        renderRow={revisit => <RevisitCard data={revisit} onPress={openRevisit} />}
        texts={{
          failed: t('revisits.loadFailed'),
          retry: t('common.retry'),
          emptyTitle: t('revisits.emptyTitle'),
          emptyBody: t('revisits.emptyBody'),
          end: t('common.noMore'),
        }}
      />
    </PageFrame>
  )
}

const styles = StyleSheet.create({
  total: {paddingHorizontal: tokens.spacing.sm},
  segments: {paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
})
