/*
 * Loads a category page by page and presents it grouped by day, with actions that mark rows as
 * read. Each action pairs a local change of rows with the request already sent for it, and
 * `changeRows` joins the two.
 */
import {parseDateOnly} from '@/core/language/dateOnly'
import {useToday} from '@/design/pages/useToday'
import {usePagedList} from '@/entity/list/usePagedList'
import {listNotifications, markAllNotificationsRead, markNotificationRead, type NotificationRecord} from './notificationService'
import {typesForCategory, type NotificationCategory} from './notificationTypes'
import {flattenWithHeaders} from './timeGroups'

/**
 * Returns the same object for a row that needs no change, so only rows that were really unread are
 * replaced.
 */
const readIf = (isMeant: (row: NotificationRecord) => boolean) => (row: NotificationRecord) =>
  !row.isRead && isMeant(row) ? {...row, isRead: true} : row

/** The notifications of a category in their time groups. A mark shows at once and tells whether the server took it. */
export function useNotifications(category: NotificationCategory) {
  const {changeRows, items, ...list} = usePagedList(category, async (page, pageSize, options) => {
    const {records, ...counts} = await listNotifications({page, pageSize, category}, options)
    return {items: records, ...counts}
  })
  // Grouping uses only the year, month and day, so a date without a time is enough.
  const {rows: flatRows, stickyIndices, anchors} = flattenWithHeaders(items, parseDateOnly(useToday('device')))
  const types = typesForCategory(category)
  return {
    ...list,
    items: flatRows.flatMap(row => (row.kind === 'item' ? [row.data] : [])),
    flatRows,
    stickyIndices,
    anchors,
    markRead: (id: string) => changeRows(readIf(row => row.id === id), markNotificationRead(id)),
    // The types are fixed when the mark is made, so a later switch of category doesn't widen it.
    // Without types every row is meant.
    markAllRead: () => changeRows(readIf(row => !types || types.includes(row.type ?? '')), markAllNotificationsRead(types)),
  }
}

export type Notifications = ReturnType<typeof useNotifications>
