import {fieldsIn, textIn} from '@/core/http/listIn'
import {orSame} from '@/entity/loading/orSame'
import type {ChangedRecord} from './announcements'

/** What a row tells of the record that it belongs to; `metadata` where it has all of it. */
const TOLD = ['name', 'phone', 'companyName', 'metadata']

/**
 * Lays a record over what a row of another kind tells of it, as an appointment names its customer. `entity` is that of
 * the record, as "customers", which the row has under "customer". A row that tells nothing else stays the same.
 */
export function withRelated<Row extends object>(row: Row, entity: string, record: ChangedRecord): Row {
  const key = entity.slice(0, -1)
  const told = fieldsIn(fieldsIn(row)[key])
  if (told.id !== record.id) return row
  const known = {...fieldsIn(fieldsIn(record).metadata), ...record}
  const news = Object.entries(known).filter(([name]) => TOLD.includes(name) && name in told)
  // A text that is empty in both may be null in one of them.
  const texts = news.map(([name, value]) => [name, name === 'metadata' ? value : textIn(value) || (told[name] && '')])
  return orSame(row, {...row, [key]: {...told, ...Object.fromEntries(texts)}})
}
