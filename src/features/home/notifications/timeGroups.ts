/*
 * Turns a flat list of notifications into rows under time headers. The whole list is first sorted
 * by urgency, then split by calendar day, so an urgent old row leads its own group but never rises
 * above today's.
 */
import {groupRows, type GroupAnchor, type GroupedRow} from '@/entity/list/groupRows'
import type {NotificationRecord} from './notificationService'
import {urgencyOf} from './notificationTypes'

export const TIME_GROUP_ORDER = ['today', 'yesterday', 'earlierThisWeek', 'older'] as const

type NotificationTimeGroup = (typeof TIME_GROUP_ORDER)[number]
export type NotificationListRow = GroupedRow<NotificationTimeGroup, NotificationRecord>
export type TimeGroupAnchor = GroupAnchor<NotificationTimeGroup>

const URGENCY_RANK = {key: 2, action: 1, info: 0}

/**
 * NaN for a missing or unreadable date. It fails every comparison, so such a row ends up in
 * "older".
 */
const timeOf = (createdAt?: string) => new Date(createdAt ?? NaN).getTime()

/** By the device's calendar. The week is the five days before yesterday. */
export function timeGroupOf(createdAt: string | undefined, now: Date): NotificationTimeGroup {
  const time = timeOf(createdAt)
  // Counts calendar days, not spans of 24 hours; on 3 March, six days back rolls over to 25
  // February.
  const isSince = (days: number) => time >= new Date(now.getFullYear(), now.getMonth(), now.getDate() - days).getTime()
  if (isSince(0)) return 'today'
  if (isSince(1)) return 'yesterday'
  return isSince(6) ? 'earlierThisWeek' : 'older'
}

/**
 * Sorts a copy, as the rows belong to the caller. The last 0 replaces the NaN that an undated row
 * yields.
 */
const sortByUrgencyAndTime = (rows: readonly NotificationRecord[]) =>
  [...rows].sort(
    (one, other) =>
      URGENCY_RANK[urgencyOf(other)] - URGENCY_RANK[urgencyOf(one)] ||
      Number(Boolean(one.isRead)) - Number(Boolean(other.isRead)) ||
      timeOf(other.createdAt) - timeOf(one.createdAt) ||
      0,
  )

export const flattenWithHeaders = (rows: readonly NotificationRecord[], now: Date) =>
  groupRows(sortByUrgencyAndTime(rows), TIME_GROUP_ORDER, row => timeGroupOf(row.createdAt, now))
