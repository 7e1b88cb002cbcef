import type {CallOptions} from '@/core/http/apiClient'
import {useLanguage} from '@/core/language/useT'
import {usePagedList, type PagedListState} from '@/entity/list/usePagedList'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listEntityCheckins, type CheckinRecord} from '@/features/followups/checkin/checkinService'
import {
  listEntityFollowups,
  listEntityTimeline,
  type FollowupEntityType,
  type FollowupRecord,
  type OperationLogEvent,
} from '@/features/followups/followupService'
import {useOnHistoryChange} from './useOnHistoryChange'

export interface TimelineQuery {
  entityType: FollowupEntityType
  entityId: string
  /** Beside the follow-ups stand the check-ins ("followup") or the record's log ("all"). */
  mode?: 'followup' | 'all'
  /** Each change refreshes quietly. */
  refreshSignal?: string | number
  /** As it is now: with each change there is a new entry in its log. */
  record?: object
}

type Entry =
  | {kind: 'followup'; data: FollowupRecord}
  | {kind: 'checkin'; data: CheckinRecord}
  | {kind: 'system'; data: OperationLogEvent}

export type TimelineItem = Entry & {id: string; sortDate: number}

/** A record's history, the newest first. Check-ins come with the first page alone, and are never counted. */
export function useTimeline({entityType, entityId, mode, refreshSignal, record}: TimelineQuery): PagedListState<TimelineItem> {
  const query = [entityType, entityId, mode, useLanguage()]
  const loadPage = mode === 'all' ? loadActivity : loadFollowups
  const load = (page: number, pageSize: number, options?: CallOptions) =>
    loadPage(entityType, entityId, {page, pageSize}, options)
  const pages = usePagedList(query, load, {entity: 'followups', endsAtTotal: true})
  const checkins = useLoaded(query, options => loadCheckins(entityType, entityId, options), {enabled: mode !== 'all'})
  useOnHistoryChange(refreshSignal, () => {
    pages.refreshQuietly()
    checkins.refreshQuietly()
  })
  useOnHistoryChange(mode === 'all' && record, pages.refreshQuietly)
  const paged = pages.items
  const visits = checkins.data
  const items = newestFirst(paged, visits)

  function refresh() {
    pages.refresh()
    void checkins.reload()
  }

  return {...pages, items, loading: pages.loading || checkins.loading, refresh}
}

const ORDER_AT_SAME_TIME = {followup: 0, checkin: 1, system: 2}

const newestFirst = (paged: TimelineItem[], checkins: TimelineItem[] = []) =>
  [...paged, ...checkins].sort((a, b) => b.sortDate - a.sortDate || ORDER_AT_SAME_TIME[a.kind] - ORDER_AT_SAME_TIME[b.kind])

export const followupItemId = (id: string) => `followup-${id}`

function itemOf(entry: Entry): TimelineItem {
  const time = entry.kind === 'checkin' ? entry.data.capturedAt : entry.data.createdAt
  return {...entry, id: `${entry.kind}-${entry.data.id}`, sortDate: new Date(time ?? 0).getTime() || 0}
}

async function loadFollowups(...asked: Parameters<typeof listEntityFollowups>) {
  const {records, ...counts} = await listEntityFollowups(...asked)
  return {...counts, items: records.map(data => itemOf({kind: 'followup', data}))}
}

async function loadActivity(...asked: Parameters<typeof listEntityTimeline>) {
  const {records, ...counts} = await listEntityTimeline(...asked)
  const items = records.map(record =>
    itemOf(record.type === 'followup' ? {kind: 'followup', data: record.data} : {kind: 'system', data: record}),
  )
  return {...counts, items}
}

/** The follow-ups show without them. */
const loadCheckins = (entityType: FollowupEntityType, entityId: string, options?: CallOptions) =>
  listEntityCheckins(entityType, entityId, {}, options).then(
    ({records}) => records.map(data => itemOf({kind: 'checkin', data})),
    error => {
      if (options) throw error
      return []
    },
  )
