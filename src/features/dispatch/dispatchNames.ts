import {getLabel} from '@/core/language/getLabel'
import type {RuntimeTranslate} from '@/core/language/i18n'
import {pickMetadataField} from '@/features/customers/customerMetadata'
import type {DispatchRecord, DispatchRegion, DispatchSubject} from './dispatchService'

export const pickCustomerName = (metadata: DispatchSubject['metadata']) =>
  pickMetadataField(metadata, ['name', 'fullName', 'customerName', 'contactName']) ?? ''

export const pickRegionName = (region: DispatchRegion | null | undefined, language: string) =>
  getLabel({zh: region?.nameZh, en: region?.nameEn}, language) || region?.code || ''

export const pickPartnerName = ({partnership}: DispatchRecord) => partnership?.companyName || partnership?.tenant?.name || ''

/** These events have the texts of the counters. */
const COUNTED_EVENTS = ['dispatched', 'accepted', 'rejected']

/** An event without a text of its own, such as "completed", has that of the status to which it led. */
export const eventLabel = (type: string, text: RuntimeTranslate) =>
  COUNTED_EVENTS.includes(type)
    ? text(`dispatches.stats.${type}`, type)
    : text(`dispatches.eventTypes.${type}`, text(`dispatches.status.${type}`, type))
