import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, textsIn} from '@/core/http/listIn'
import type {LocalizedLabel} from '@/core/language/label'

/** Any field of a report may be missing or null. */
type Loose<Fields> = {[Field in keyof Fields]?: Fields[Field] | null}
type Figures<Name extends string> = Loose<Record<Name, number>>
type Named = Loose<{name: string}>

export type ReportBottlenecks = Figures<'publicUnclaimed' | 'claimedNotFollowedTotal' | 'staleTotal' | 'stageOverdueTotal'>

export type TrafficReport = Loose<{trafficDateStr: string; unconvertedCurrencies: string[]}> &
  Figures<'totalLeads' | 'adChannelLeads' | 'adSpend' | 'costPerLead' | 'costPerCustomer' | 'costPerCustomer7d'>

export type CsReport = Loose<{
  team: Figures<'followedLeads' | 'conversions' | 'revisits' | 'conversionRate'>
  perPerson: (Named & Figures<'followedLeads' | 'conversions' | 'revisits'>)[]
  bottlenecks: ReportBottlenecks
}>

export const STAGE_KEYS = ['liangfang', 'baojia', 'tandan'] as const

export type SalesTeamReport = Loose<{
  team: Loose<{stageAdvance: Figures<(typeof STAGE_KEYS)[number]>}> &
    Figures<'followedCustomers' | 'visitedCustomers' | 'totalDispatches' | 'wonCustomers' | 'wonAmount' | 'winRate'>
  perPerson: (Named & Figures<'followedCustomers' | 'visitedCustomers' | 'dispatches' | 'wonCustomers'>)[]
  bottlenecks: ReportBottlenecks
}>

export type KeyCustomer = Named &
  Figures<'aiScore' | 'stallHours'> &
  Loose<{id: string; ownerName: string; reason: LocalizedLabel; suggestion: LocalizedLabel}>

export type PersonReview = Named & Loose<{comment: LocalizedLabel}>

export type SalesReportSnapshot = Loose<{
  reportAt: string
  payload: Loose<{
    report: Loose<{traffic: TrafficReport; cs: CsReport; sales: SalesTeamReport}>
    insights: Loose<{aiSkipped: boolean; peopleReview: PersonReview[]; keyCustomers: KeyCustomer[]}>
  }>
}>

/** "YYYY-MM-DD", the latest first. */
export async function getSalesReportDates(options?: CallOptions) {
  return textsIn(fieldsIn(answerDataOrBody(await apiClient.get('/sales-report/dates', options))).dates)
}

export async function getSalesReportDaily(date: string, options?: CallOptions) {
  return answerDataOrBody<SalesReportSnapshot>(await apiClient.get('/sales-report/daily', {...options, params: {date}})) ?? null
}
