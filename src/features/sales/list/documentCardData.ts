import {formatDay} from '@/core/language/dateOnly'
import {formatAmount, formatDate} from '@/core/language/format'
import type {Translate} from '@/core/language/i18n'
import {metaLine, type EntityCardData} from '@/entity/card/entityCardData'
import {buildCardFieldRows} from '@/entity/cardFields/cardFields'
import {toLocalizedTags} from '@/entity/tags/tags'
import type {ContractRecord} from '@/features/sales/contractService'
import type {OrderRecord} from '@/features/sales/orderService'
import type {QuoteRecord} from '@/features/sales/quoteService'
import type {SalesDocument, SalesEntity} from '@/features/sales/salesDocument'

/** `fact` is the label and the value that stand between amount and owner. */
function cardData(entity: SalesEntity, document: SalesDocument, name: string | null | undefined, fact: [string, string | null], language: string, t: Translate) {
  const {id, customer, tags, totalAmount, owner} = document
  return {
    id,
    name: name || t('common.filterEmptyValue'),
    company: customer?.name,
    phone: customer?.phone,
    tags: toLocalizedTags(tags, language),
    bottomMetaText: metaLine(language, [
      [t(`${entity}.field.totalAmount`), formatAmount(totalAmount, language)],
      fact,
      [t(`${entity}.field.owner`), owner?.name],
    ]),
  }
}

export const quoteCardData = (quote: QuoteRecord, language: string, t: Translate): EntityCardData =>
  cardData('quotes', quote, quote.quoteNo, [t('quotes.field.validUntil'), formatDay(quote.validUntil, language)], language, t)

export const orderCardData = (order: OrderRecord, language: string, t: Translate): EntityCardData =>
  cardData('orders', order, order.orderNo, [t('orders.field.paidAmount'), formatAmount(order.paidAmount, language)], language, t)

const CONTRACT_VALUES: Record<string, (contract: ContractRecord, language: string) => unknown> = {
  customer: ({customer}) => customer?.name,
  totalAmount: ({totalAmount}, language) => formatAmount(totalAmount, language),
  signedAt: ({signedAt}, language) => formatDay(signedAt, language),
  owner: ({owner}) => owner?.name,
  tags: ({tags}, language) => toLocalizedTags(tags, language),
  customerPhone: ({customer}) => customer?.phone,
  contractNo: ({contractNo}) => contractNo,
  effectiveAt: ({effectiveAt}, language) => formatDay(effectiveAt, language),
  expireAt: ({expireAt}, language) => formatDay(expireAt, language),
  quoteNo: ({quote}) => quote?.quoteNo,
  creator: ({creator}) => creator?.name,
  createdAt: ({createdAt}, language) => formatDate(createdAt, language),
}

/** A contract's card has the lines that its reader chose. */
export const contractCardRows = (contract: ContractRecord, fieldKeys: readonly string[], language: string) =>
  buildCardFieldRows('contracts', fieldKeys, key => CONTRACT_VALUES[key]?.(contract, language))
