import {FULL_CUSTOMER_ID, type Customer} from '../customers/customerRecords'
import {HOUR} from '../durations'
import type {Lead} from '../leads/leadRecords'
import type {Opportunity} from '../opportunities/opportunityRecords'
import type {Session} from '../sessions'
import type {OwnedRecord, World} from '../world'

/** Who did what to a record. */
interface LogEntry {
  id: string
  entityType: string
  entityId: string
  action: string
  /** Older entries hold their changes by the field's name, and their operator as a record. */
  changes?: {field: string; oldValue: unknown; newValue: unknown}[] | Record<string, {old: unknown; new: unknown}>
  operatorName?: string
  operator?: {name: string}
  createdAt: string
}

/** Gives a record new values and writes to its log which of them differ: the way of every change that a person makes. */
export function changeRecord<Changed extends OwnedRecord>(
  world: World,
  {membership}: Session,
  entityType: string,
  record: Changed,
  action: string,
  values: Partial<Changed> = {},
) {
  const changes = Object.entries(values)
    .map(([field, newValue]) => ({field, oldValue: record[field as keyof Changed], newValue}))
    .filter(({oldValue, newValue}) => JSON.stringify(oldValue) !== JSON.stringify(newValue))
  Object.assign(record, values)
  if (action === 'update' && changes.length === 0) return
  world.operationLog.unshift({
    id: `log${world.operationLog.length + 1}`,
    entityType,
    entityId: record.id,
    action,
    changes: structuredClone(changes),
    operatorName: membership.name,
    createdAt: new Date(world.now()).toISOString(),
  })
}

/** Every record was once created; the customer with everything has been worked on since. */
export function createOperationLog(customers: Customer[], leads: Lead[], opportunities: Opportunity[], now: number): LogEntry[] {
  const created = (entityType: string) => (record: Customer | Lead | Opportunity) => ({
    entityType,
    entityId: record.id,
    action: 'create',
    createdAt: record.createdAt,
  })
  const {metadata, status} = customers.find(({id}) => id === FULL_CUSTOMER_ID) ?? {}
  const worked = [
    {
      action: 'update',
      operatorName: 'Priya Nair',
      changes: [{field: 'metadata', oldValue: {...metadata, budget: Number(metadata?.budget) - 85_000, rooms: null}, newValue: {...metadata}}],
    },
    {
      action: 'update',
      operator: {name: 'Priya Nair'},
      changes: {status: {old: 'chuxiang', new: status}, version: {old: 1, new: 2}},
    },
    {action: 'ai_fields_writeback'},
  ].map((entry, i) => ({
    ...entry,
    entityType: 'customers',
    entityId: FULL_CUSTOMER_ID,
    createdAt: new Date(now - (5 + i * 30) * HOUR).toISOString(),
  }))
  const entries = [
    ...worked,
    ...customers.map(created('customers')),
    ...leads.map(created('leads')),
    ...opportunities.map(created('opportunities')),
  ]
  return entries.map((entry, i) => ({...entry, id: `log${i + 1}`}))
}
