import {pathTo} from '@/core/http/path'
import {withQuickFilter} from '@/entity/filters/withQuickFilter'
import type {TodoItem} from './todoService'

export type TodoRoute = string | {pathname: string; params: Record<string, string>}

const DETAIL_ROUTE_BY_ENTITY = new Map([
  ['customer', '/customers'],
  ['customers', '/customers'],
  ['lead', '/leads'],
  ['leads', '/leads'],
  ['dispatch', '/dispatch'],
  ['appointment', '/schedule'],
  ['appointments', '/schedule'],
])

const LIST_ROUTE_BY_ENTITY = new Map([
  ['customer', '/(tabs)'],
  ['customers', '/(tabs)'],
  ['lead', '/leads'],
  ['leads', '/leads'],
])

const QUICK_FILTER_BY_SOURCE = new Map([
  ['overtime_contact', 'overdue'],
  ['pending_followup', 'pendingFollow'],
])

/** The record that a to-do is about, else the list of such records. */
export function resolveTodoRoute({entityType = '', entityId, source}: TodoItem): TodoRoute | null {
  const base = DETAIL_ROUTE_BY_ENTITY.get(entityType)
  const record = base && pathTo(base, entityId)
  if (record) return record
  const list = LIST_ROUTE_BY_ENTITY.get(entityType)
  if (!list) return null
  const quickFilter = QUICK_FILTER_BY_SOURCE.get(source)
  return quickFilter ? withQuickFilter(list, quickFilter) : list
}
