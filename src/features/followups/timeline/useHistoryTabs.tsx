import {useT} from '@/core/language/useT'
import type {RecordTab} from '@/entity/tabs/RecordTabs'
import type {FollowupEntityType, FollowupRecord} from '@/features/followups/followupService'
import {FollowupTimeline} from './FollowupTimeline'

/** How a page's body and its follow-up sheet hear of each other. */
export interface HistoryProps {
  /** Each change refreshes the counts, the timelines and the AI summary. */
  followupRefreshKey: number
  onEditFollowup: (followup: FollowupRecord) => void
  onFollowupMutated: (isStored: true) => void
}

/** The tabs "Follow-ups" and "Activity" of a record's page. */
export function useHistoryTabs(
  entityType: FollowupEntityType,
  record: {id: string},
  {followupRefreshKey, onEditFollowup, onFollowupMutated}: HistoryProps,
  count: number | undefined,
): Record<'followups' | 'activity', RecordTab> {
  const t = useT()
  const timeline = (mode: 'followup' | 'all') => (
    <FollowupTimeline
      entityType={entityType}
      entityId={record.id}
      mode={mode}
      record={record}
      refreshSignal={followupRefreshKey}
      onEditRequest={onEditFollowup}
      onMutated={onFollowupMutated}
    />
  )
  return {
    followups: {value: 'followups', label: t('detailTabs.followups'), count, pane: timeline('followup')},
    activity: {value: 'activity', label: t('detailTabs.activity'), pane: timeline('all')},
  }
}
