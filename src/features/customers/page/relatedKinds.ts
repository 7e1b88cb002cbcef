import type {Href} from 'expo-router'
import type {CallOptions} from '@/core/http/apiClient'
import {textIn, type RecordPage} from '@/core/http/listIn'
import {dayOf} from '@/core/language/dateOnly'
import {dotted} from '@/core/language/dotted'
import {formatAmount, isNever} from '@/core/language/format'
import type {RuntimeTranslate} from '@/core/language/i18n'
import {inOnePiece} from '@/core/language/inOnePiece'
import {
  listCustomerContacts,
  listCustomerPayments,
  listCustomerRevisits,
  type CustomerContact,
  type CustomerPayment,
  type CustomerRelatedKind,
  type CustomerRevisit,
} from '@/features/customers/customerRelatedService'
import {listDispatches, type DispatchRecord} from '@/features/dispatch/dispatchService'
import {listOpportunities, type OpportunityRecord} from '@/features/opportunities/opportunityService'
import {resolveOpportunityStageLabel} from '@/features/opportunities/stage/opportunityStage'
import {fetchOpportunityStageOptions} from '@/features/opportunities/stage/useOpportunityStageOptions'
import {listContracts} from '@/features/sales/contractService'
import {listOrders} from '@/features/sales/orderService'
import {listQuotes} from '@/features/sales/quoteService'
import type {DocumentLister, SalesDocument, SalesEntity} from '@/features/sales/salesDocument'
import {listAppointments, type AppointmentRecord} from '@/features/schedule/appointmentService'

/** What a record of any kind becomes on the customer's page. */
export interface RelatedListItem {
  id: string
  title: string
  detail: string
  date?: string
  route?: Href
}

interface RelatedQuery {
  customerId: string
  /** Only for the dispatches. */
  providerId?: string | null
  page: number
  pageSize: number
  /** Of the call, which may be a quiet one. */
  options?: CallOptions
}

const TIME_KEYS = ['startAt', 'dueAt', 'completedAt', 'dispatchedAt', 'createdAt'] as const

type RelatedRecord = {id: string; paidAt?: unknown} & Partial<Record<(typeof TIME_KEYS)[number], unknown>>

/** The catalog's text for a value, as `named('revisits.status', 'pending')`. */
type Named = (group: string, value: unknown) => string

interface Kind<Entry> {
  load: (query: RelatedQuery, text: RuntimeTranslate, lang: string) => Promise<RecordPage<Entry>>
  /** The first that isn't empty counts. */
  titles: (record: Entry, named: Named) => unknown[]
  details: (record: Entry, named: Named) => unknown[]
  route?: (id: string) => Href
}

const RELATED_KINDS = {
  dispatches: loaderOf<DispatchRecord>({
    load: async ({providerId, options, ...query}) => {
      const {items, ...counts} = providerId ? await listDispatches(providerId, query, options) : {items: [], total: 0, dropped: 0}
      return {records: items, ...counts}
    },
    titles: ({partnership}) => [partnership?.companyName],
    details: ({status, note}, named) => [named('dispatches.status', status), note],
    route: id => ({pathname: '/dispatch/[id]', params: {id}}),
  }),
  opportunities: loaderOf<OpportunityRecord>({
    load: listWithStagesInWords,
    titles: ({name, oppNo}) => [name, oppNo],
    details: ({stage, amount}) => [stage, amount],
    route: id => ({pathname: '/opportunities/[id]', params: {id}}),
  }),
  quotes: documentKind('quotes', listQuotes, ({quoteNo}) => [quoteNo]),
  orders: documentKind('orders', listOrders, ({orderNo}) => [orderNo]),
  contracts: documentKind('contracts', listContracts, ({title, contractNo}) => [title, contractNo]),
  contacts: loaderOf<CustomerContact>({
    load: pagedHere(listCustomerContacts),
    titles: ({name}) => [name],
    details: ({position, department, phone, email}) => [position, department, inOnePiece(textIn(phone)), email],
  }),
  appointments: loaderOf<AppointmentRecord>({
    load: ({options, ...query}) => listAppointments(query, options).then(({items, ...counts}) => ({records: items, ...counts})),
    titles: ({subject}) => [subject],
    details: ({type, status, address}, named) => [named('schedule.type', type), named('schedule.status', status), address],
    route: id => ({pathname: '/schedule/[id]', params: {id}}),
  }),
  payments: loaderOf<CustomerPayment>({
    load: pagedHere(listCustomerPayments),
    titles: ({order, amount}) => [order?.orderNo, amount],
    details: ({amount, method}) => [amount, method],
  }),
  revisits: loaderOf<CustomerRevisit>({
    load: ({customerId, options, ...page}) => listCustomerRevisits(customerId, page, options),
    titles: ({type, reviewer}, named) => [named('revisits.type', type), reviewer?.name],
    details: ({status, satisfaction, intention, content}, named) => [
      named('revisits.status', status),
      named('revisits.satisfaction', satisfaction),
      named('revisits.intention', intention),
      content,
    ],
    route: id => ({pathname: '/revisits/[id]', params: {id}}),
  }),
} satisfies Partial<Record<CustomerRelatedKind, unknown>>

export type ListedKind = keyof typeof RELATED_KINDS

/** One page of a customer's records of this kind, as cards. */
export const loadKind = (kind: ListedKind, query: RelatedQuery, text: RuntimeTranslate, lang: string) =>
  RELATED_KINDS[kind](query, text, lang, text(`detailTabs.${kind}`))

function loaderOf<Entry extends RelatedRecord>({load, titles, details, route}: Kind<Entry>) {
  return async (query: RelatedQuery, text: RuntimeTranslate, lang: string, untitled: string) => {
    const named: Named = (group, value) => textIn(value) && text(`${group}.${textIn(value)}`, textIn(value))
    // The numbers among them are amounts.
    const inWords = (value: unknown) => (typeof value === 'number' ? formatAmount(value, lang) : value)
    const mapItem = (record: Entry): RelatedListItem => ({
      id: textIn(record.id),
      title: textsOf(titles(record, named).map(inWords))[0] ?? untitled,
      detail: dotted(lang, ...textsOf(details(record, named).map(inWords))),
      date: textsOf([dayOf(record.paidAt), ...TIME_KEYS.map(key => record[key])]).find(time => !isNever(time)),
      route: route?.(textIn(record.id)),
    })
    const {records, ...counts} = await load(query, text, lang)
    return {...counts, items: records.map(mapItem)}
  }
}

function documentKind<Entry extends SalesDocument>(
  entity: SalesEntity,
  load: DocumentLister<Entry>,
  titles: Kind<Entry>['titles'],
) {
  return loaderOf<Entry>({
    load: ({options, ...query}) => load(query, options),
    titles,
    details: ({status, totalAmount}, named) => [named(`${entity}.status`, status), totalAmount],
    route: id => ({pathname: `/${entity}/[id]`, params: {id}}),
  })
}

/** Without the workspace's stages the app's own names serve. */
async function listWithStagesInWords({options: callOptions, ...query}: RelatedQuery, text: RuntimeTranslate, lang: string) {
  const [page, options] = await Promise.all([listOpportunities(query, callOptions), fetchOpportunityStageOptions().catch(() => [])])
  const inWords = (stage: string) => stage && resolveOpportunityStageLabel(options, stage, lang, text)
  return {...page, records: page.records.map(record => ({...record, stage: inWords(textIn(record.stage))}))}
}

/** For what the server gives only as a whole. */
function pagedHere<Entry>(loadAll: (customerId: string, options?: CallOptions) => Promise<Entry[]>) {
  return async ({customerId, page, pageSize, options}: RelatedQuery): Promise<RecordPage<Entry>> => {
    const all = await loadAll(customerId, options)
    return {records: all.slice((page - 1) * pageSize, page * pageSize), total: all.length, dropped: 0}
  }
}

const textsOf = (values: unknown[]) => values.map(textIn).filter(Boolean)
