import {isText} from '@/core/http/listIn'
import {formatAmount, formatDate} from '@/core/language/format'
import type {OpportunityRecord} from './opportunityService'

/** Null for what is no number. In Arabic it is written as in English. */
export const formatOpportunityAmount = (amount: OpportunityRecord['amount'], language: string) =>
  formatAmount(amount, language === 'ar' ? 'en' : language)

/** "YYYY-MM-DD", or empty. A time behind the day means nothing: read with it, the day could become another. */
export const expectedCloseDay = ({expectedCloseAt}: Pick<OpportunityRecord, 'expectedCloseAt'>) =>
  isText(expectedCloseAt) ? expectedCloseAt.slice(0, 10) : ''

export const formatExpectedClose = (opportunity: Pick<OpportunityRecord, 'expectedCloseAt'>, language: string) =>
  formatDate(expectedCloseDay(opportunity), language)
