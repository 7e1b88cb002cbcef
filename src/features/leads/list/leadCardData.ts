import {formatDate, toDate} from '@/core/language/format'
import type {Translate} from '@/core/language/i18n'
import type {EntityCardData} from '@/entity/card/entityCardData'
import {buildCardFieldRows} from '@/entity/cardFields/cardFields'
import {toLocalizedTags} from '@/entity/tags/tags'
import type {LeadRecord} from '@/features/leads/leadService'

const DAY = 86_400_000

/** Whole days since then, never below 0; null for what is no time. */
export function relativeDays(since: string | null | undefined, now = Date.now()) {
  const time = toDate(since)
  return time && Math.max(0, Math.floor((now - time.getTime()) / DAY))
}

export function leadCardData(lead: LeadRecord, t: Translate, daysInPool: number | null): EntityCardData {
  return {
    id: lead.id,
    name: lead.name || t('common.filterEmptyValue'),
    latitude: lead.latitude,
    longitude: lead.longitude,
    score: lead.score,
    bottomMetaText: daysInPool === null ? null : t('leads.stayDuration', {days: daysInPool}),
  }
}

export function leadCardFields(lead: LeadRecord, fieldKeys: readonly string[], language: string) {
  const values: Record<string, () => unknown> = {
    company: () => lead.company,
    phone: () => lead.phone,
    address: () => lead.address,
    tags: () => toLocalizedTags(lead.tags, language),
    owner: () => lead.owner?.name,
    email: () => lead.email,
    whatsapp: () => lead.whatsapp,
    leadNo: () => lead.leadNo,
    lastFollowedAt: () => formatDate(lead.lastFollowedAt, language),
    createdAt: () => formatDate(lead.createdAt, language),
  }
  return buildCardFieldRows('leads', fieldKeys, key => values[key]?.())
}
