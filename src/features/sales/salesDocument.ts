import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {givenParams} from '@/core/http/givenParams'
import type {HttpAnswer} from '@/core/http/httpTransport'
import {hasId, pageIn, type RecordPage} from '@/core/http/listIn'
import {tagParams} from '@/entity/tags/tagParams'
import type {TagRecord} from '@/entity/tags/tags'
import {withCustomerRef, type CustomerRef, type WithWholeCustomer} from '@/features/customers/customerRef'

/** Also the key of a document's rights, tags, fields and texts, and the start of its paths. */
export type SalesEntity = 'quotes' | 'contracts' | 'orders'

export const DOCUMENT_ICONS = {contracts: 'document-text-outline', orders: 'receipt-outline', quotes: 'pricetag-outline'} as const

/** What quotes, contracts and orders have in common. */
export interface SalesDocument {
  id: string
  status?: string | null
  customer?: CustomerRef | null
  owner?: {name?: string | null} | null
  totalAmount?: number | string | null
  tags?: TagRecord[] | null
  metadata?: Record<string, unknown> | null
  attachmentKeys?: unknown
  createdAt?: string | null
}

/** One line of a quote or an order. A loaded one may have further fields, which go back as they came. */
export interface QuoteItem {
  productName: string
  specification?: string | null
  unit?: string | null
  quantity: number
  unitPrice: number
  /** Quantity × unit price, unless it was typed. */
  amount: number
  remark?: string
}

interface SalesDocumentListQuery {
  customerId?: string
  status?: string
  /** For quotes only; may be "me". */
  assigneeId?: string
  search?: string
  untagged?: boolean
  tagIds?: string[]
  sort?: string
  order?: string
  page?: number
  pageSize?: number
}

const buildListQuery = (entity: SalesEntity, query: SalesDocumentListQuery) =>
  givenParams({
    customerId: query.customerId,
    status: query.status,
    assigneeId: entity === 'quotes' && query.assigneeId,
    keyword: query.search,
    ...tagParams(query),
    sort: query.sort,
    order: query.order,
    page: query.page || undefined,
    pageSize: query.pageSize || undefined,
  })

export type DocumentLister<Entry> = (query?: SalesDocumentListQuery, options?: CallOptions) => Promise<RecordPage<Entry>>

export function documentLister<Entry extends SalesDocument>(entity: SalesEntity): DocumentLister<Entry> {
  return async (query = {}, options) => {
    const answer = await apiClient.get(`/${entity}`, {...options, params: buildListQuery(entity, query)})
    const page = pageIn<WithWholeCustomer<Entry>>(answerDataOrBody(answer))
    return {...page, records: page.records.map(withCustomerRef<Entry>)}
  }
}

/** Null when the answer holds no document, which a success may do too. */
export function documentIn<Entry extends SalesDocument>(answer: HttpAnswer): Entry | null {
  const document = answerDataOrBody<WithWholeCustomer<Entry>>(answer)
  return document && hasId(document) ? withCustomerRef<Entry>(document) : null
}
