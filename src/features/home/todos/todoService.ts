import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, listIn, recordsIn, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {TextParams} from '@/core/language/i18n'

export const LAYER_ORDER = ['urgent', 'today', 'pending'] as const
export type TodoUrgency = (typeof LAYER_ORDER)[number]

export interface TodoAction {
  type: string
  labelKey: string
  /** "solid" for the main action, "outlined" for another; any other is not shown. */
  variant?: string
  danger?: boolean
}

export interface TodoItem {
  id: string
  source: string
  sourceLabelKey?: string
  urgency: TodoUrgency
  entityType?: string
  /** Without it the to-do leads to a list, if anywhere. */
  entityId?: string
  title?: string
  titleKey?: string
  titleParams?: TextParams
  subtitle?: string
  aiReason?: {templateKey: string; params?: TextParams}
  isAggregate?: boolean
  aggregateCount?: number
  createdAt?: string
  actions: TodoAction[]
}

/** An aggregate counts in `total` with all that it stands for, and in its layer once. */
export type TodoCounts = Record<'total' | TodoUrgency, number>

export interface Todos {
  items: TodoItem[]
  counts: TodoCounts
}

export async function listTodos(options?: CallOptions): Promise<Todos> {
  const {items, counts} = fieldsIn(answerData(await apiClient.get('/mobile/todos', options)))
  const count = (name: keyof TodoCounts) => Number(fieldsIn(counts)[name]) || 0
  return {
    items: recordsIn<TodoItem>(items).map(item => ({
      ...item,
      urgency: LAYER_ORDER.includes(item.urgency) ? item.urgency : 'pending',
      actions: listIn(item.actions, withTexts<TodoAction>('type', 'labelKey')),
    })),
    counts: {total: count('total'), urgent: count('urgent'), today: count('today'), pending: count('pending')},
  }
}

export async function snoozeTodo(id: string, snoozeUntil: string) {
  await apiClient.post(path`/mobile/todos/${id}/snooze`, {snoozeUntil})
}

export async function dismissTodo(id: string) {
  await apiClient.post(path`/mobile/todos/${id}/dismiss`)
}

export async function resolveTodo(id: string) {
  await apiClient.post(path`/mobile/todos/${id}/resolve`)
}
