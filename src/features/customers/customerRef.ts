import {isText} from '@/core/http/listIn'

/** The customer of another record. */
export interface CustomerRef {
  id: string
  /** May be empty. */
  name: string
  phone: string | null
  deletedAt: string | null
}

/** A record as the server sends it: with the customer's whole record. */
export type WithWholeCustomer<Entry> = Omit<Entry, 'customer'> & {
  id: string
  customer?: {id: string; deletedAt?: string | null; metadata?: Record<string, unknown> | null} | null
}

export function withCustomerRef<Entry extends {customer?: CustomerRef | null}>(record: WithWholeCustomer<Entry>): Entry {
  if (!record.customer) return record as unknown as Entry
  const {id, metadata, deletedAt = null} = record.customer
  const pickMetaString = (key: string) => (isText(metadata?.[key]) ? metadata[key] : '')
  const customer: CustomerRef = {id, name: pickMetaString('name'), phone: pickMetaString('phone') || null, deletedAt}
  return {...record, customer} as unknown as Entry
}
