import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, textIn} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import {documentIn, documentLister, type QuoteItem, type SalesDocument} from './salesDocument'

export interface QuoteRecord extends SalesDocument {
  quoteNo?: string | null
  /** Who is asked to write the quote. */
  assigneeId?: string | null
  assignee?: {name?: string | null} | null
  /** The day stands in its first ten characters. */
  validUntil?: string | null
  items?: QuoteItem[] | null
  /** The files that came with the request; `attachmentKeys` are the quote's own. */
  requestAttachmentKeys?: unknown
}

/** What the editor says. */
export interface QuoteInput {
  assigneeId: string | null
  validUntil: string | null
  items: QuoteItem[]
  totalAmount: number
  metadata?: Record<string, unknown>
}

const quoteIn = documentIn<QuoteRecord>

export const listQuotes = documentLister<QuoteRecord>('quotes')

export const getQuote = async (id: string, options?: CallOptions) =>
  id ? quoteIn(await apiClient.get(path`/quotes/${id}`, options)) : null

export const createQuote = async (body: QuoteInput & {customerId: string; status: string}) =>
  quoteIn(await apiClient.post('/quotes', body))

export const updateQuote = async (id: string, body: QuoteInput | {status: string}) =>
  quoteIn(await apiClient.put(path`/quotes/${id}`, body))

export async function deleteQuote(id: string) {
  await apiClient.delete(path`/quotes/${id}`)
}

/** `url` is empty when the answer holds none. */
export async function getQuoteShareLink(id: string): Promise<{url: string}> {
  const {url} = fieldsIn(answerDataOrBody(await apiClient.get(path`/quotes/${id}/share-link`)))
  return {url: textIn(url)}
}

export const getQuoteStats = async () => answerDataOrBody<{total: number}>(await apiClient.get('/quotes/stats')) ?? {total: 0}
