import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvImagePreview} from '@/design/layers/DvImagePreview'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {tokens} from '@/design/theme/tokens'
import {announceDeletion} from '@/entity/list/announcements'
import {LoadMoreList} from '@/entity/list/LoadMoreList'
import {deleteFollowup, type FollowupRecord} from '@/features/followups/followupService'
import {useFollowupFieldConfig} from '@/features/followups/useFollowupFieldConfig'
import {CheckinCard} from './CheckinCard'
import {FollowupCard} from './FollowupCard'
import {SystemEventCard} from './SystemEventCard'
import {useFollowupTranslation} from './useFollowupTranslation'
import {useSystemEventFieldConfig} from './useSystemEventFieldConfig'
import {followupItemId, useTimeline, type TimelineItem, type TimelineQuery} from './useTimeline'

interface FollowupTimelineProps extends TimelineQuery {
  onEditRequest: (record: FollowupRecord) => void
  /** A follow-up was deleted. */
  onMutated: (isStored: true) => void
}

/** The history of a customer, a lead or an opportunity, inside a page that scrolls. */
export function FollowupTimeline({onEditRequest, onMutated, ...query}: FollowupTimelineProps) {
  const {entityType, entityId, mode} = query
  const t = useT()
  const timeline = useTimeline(query)
  const {items} = timeline
  const {fields} = useFollowupFieldConfig(entityType)
  const entityFields = useSystemEventFieldConfig(entityType, entityId, mode === 'all')
  const {entries, translateRecords, retry} = useFollowupTranslation(entityType, entityId)
  const [preview, setPreview] = useState<string | null>(null)

  useEffect(() => {
    translateRecords(items.flatMap(item => (item.kind === 'followup' ? item.data : [])))
  }, [items, translateRecords])

  const [remove] = useAction('followups.delete', async (id: string) => {
    await deleteFollowup(id)
    showToast({message: t('followupTimeline.deleted'), kind: 'success'})
    announceDeletion('followups', followupItemId(id))
    onMutated(true)
  })
  const onEdit = useRowHandler(onEditRequest)
  const onDelete = useRowHandler(({id}: FollowupRecord) =>
    showConfirm({
      title: t('followupTimeline.deleteConfirmTitle'),
      body: t('followupTimeline.deleteConfirmBody'),
      confirmText: t('followupTimeline.delete'),
      cancelText: t('common.cancel'),
      destructive: true,
      onConfirm: () => remove(id),
    }),
  )

  function renderRow({kind, data}: TimelineItem, index: number) {
    const place = {isFirst: index === 0, isLast: index === items.length - 1}
    if (kind === 'system') return <SystemEventCard {...place} event={data} entityType={entityType} entityFields={entityFields} />
    if (kind === 'checkin') return <CheckinCard {...place} record={data} onPreview={setPreview} />
    return (
      <FollowupCard
        {...place}
        record={data}
        fields={fields}
        translation={entries.get(data.id)}
        onRetryTranslation={retry}
        onPreview={setPreview}
        onEdit={onEdit}
        onDelete={onDelete}
      />
    )
  }

  return (
    <>
      <LoadMoreList
        list={timeline}
        renderRow={renderRow}
        joined
        skeleton={<Skeleton />}
        emptyIcon="chatbubbles-outline"
        texts={{
          failed: t('followupTimeline.loadError'),
          emptyTitle: t(mode === 'all' ? 'operationLog.noLogs' : 'followupTimeline.empty'),
        }}
      />
      <DvImagePreview visible={preview !== null} uri={preview} onClose={() => setPreview(null)} />
    </>
  )
}

const Skeleton = () => (
  <View style={styles.column} aria-hidden>
    {[1, 2].map(key => (
      <DvCard key={key} style={styles.column}>
        <DvSkeleton width={140} height={14} />
        <DvSkeleton width="90%" height={14} />
        <DvSkeleton width="60%" height={14} />
      </DvCard>
    ))}
  </View>
)

const styles = StyleSheet.create({column: {gap: tokens.spacing.sm}})
