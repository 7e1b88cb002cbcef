/*
 * Fetches the sales summary and brings it into a fixed shape, so that the cards needn't check for
 * absent parts. Counts become numbers, and lists become arrays without unusable entries. Only an
 * answer with no data at all gives undefined; a failed request rejects.
 */
import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, listIn, recordsIn, withTexts} from '@/core/http/listIn'
import type {TextParams} from '@/core/language/i18n'

export type HeroStatKind = 'pendingFollow' | 'overdue' | 'highIntent'

export interface HighIntentCustomer {
  id: string
  name?: string
  aiScore?: number
}

export interface BriefingItem {
  templateKey: string
  params?: TextParams
  /** "critical", "warning" or "normal". */
  severity?: string
  /**
   * Without it, the line of the briefing can't be pressed.
   */
  relatedCustomerId?: string
}

export interface InsightItem {
  /** "opportunity"; any other is a risk. */
  type?: string
  templateKey: string
  params?: TextParams
}

export interface SalesSummary {
  hero: Record<HeroStatKind, number>
  highIntentCustomers: HighIntentCustomer[]
  briefing: BriefingItem[]
  insights: InsightItem[]
}

export async function fetchSalesSummary(
  query: {ownerId?: string; locale?: string},
  options?: CallOptions,
): Promise<SalesSummary | undefined> {
  const {ownerId, locale} = query
  // Absent or empty values are left out of the query. These params are spread after the options
  // and so replace any given there.
  const params = {...(ownerId && {ownerId}), ...(locale && {locale})}
  const data = answerData(await apiClient.get('/dashboard/sales/summary', {...options, params}))
  if (!data) return undefined
  const {hero, highIntentCustomers, briefing, insights} = fieldsIn(data)
  // A missing or non-numeric count becomes 0, while a text such as "3" becomes 3.
  const count = (kind: HeroStatKind) => Number(fieldsIn(hero)[kind]) || 0
  return {
    hero: {pendingFollow: count('pendingFollow'), overdue: count('overdue'), highIntent: count('highIntent')},
    highIntentCustomers: recordsIn<HighIntentCustomer>(highIntentCustomers),
    briefing: listIn(briefing, withTexts<BriefingItem>('templateKey')),
    insights: listIn(insights, withTexts<InsightItem>('templateKey')),
  }
}
