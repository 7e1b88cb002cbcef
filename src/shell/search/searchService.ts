import {apiClient} from '@/core/http/apiClient'

export interface GlobalSearchItem {
  /** The kind of record, in the words that `resolveNotificationRoute` knows. */
  type: string
  id: string
  title: string
  subTitle?: string
}

export interface GlobalSearchResult {
  readonly customers: readonly GlobalSearchItem[]
  readonly leads: readonly GlobalSearchItem[]
  readonly opportunities: readonly GlobalSearchItem[]
  readonly orders: readonly GlobalSearchItem[]
}

const none: readonly GlobalSearchItem[] = Object.freeze([])

export const EMPTY_SEARCH_RESULT: GlobalSearchResult = Object.freeze({
  customers: none,
  leads: none,
  opportunities: none,
  orders: none,
})

/** Customers, leads, opportunities and orders that fit the text. */
export async function globalSearch(text: string): Promise<GlobalSearchResult> {
  const q = text.trim()
  if (!q) return EMPTY_SEARCH_RESULT
  const {data: body} = await apiClient.get('/search', {params: {q}})
  const found: unknown = 'data' in Object(body) ? body.data : body
  if (!found) return EMPTY_SEARCH_RESULT
  const {customers, leads, opportunities, orders} = found as Record<string, unknown>
  return {
    customers: hitsIn(customers),
    leads: hitsIn(leads),
    opportunities: hitsIn(opportunities),
    orders: hitsIn(orders),
  }
}

const hitsIn = (list: unknown): readonly GlobalSearchItem[] => (Array.isArray(list) ? list : none)
