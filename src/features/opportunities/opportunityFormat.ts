import {isText} from '@/core/http/listIn'
import {formatDate, isNever} from '@/core/language/format'
import type {OpportunityRecord} from './opportunityService'

/** "YYYY-MM-DD", or empty. A time behind the day means nothing: read with it, the day could become another. */
export const expectedCloseDay = ({expectedCloseAt}: Pick<OpportunityRecord, 'expectedCloseAt'>) =>
  isText(expectedCloseAt) && !isNever(expectedCloseAt) ? expectedCloseAt.slice(0, 10) : ''

export const formatExpectedClose = (opportunity: Pick<OpportunityRecord, 'expectedCloseAt'>, language: string) =>
  formatDate(expectedCloseDay(opportunity), language)
