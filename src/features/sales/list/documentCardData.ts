import {formatAmount, formatDate} from '@/core/language/format'
import type {Translate} from '@/core/language/i18n'
import {metaLine, type EntityCardData} from '@/entity/card/entityCardData'
import {buildCardFieldRows} from '@/entity/cardFields/cardFields'
import {toLocalizedTags} from '@/entity/tags/tags'
import type {ContractRecord} from '@/features/sales/contractService'
import type {OrderRecord} from '@/features/sales/orderService'
import type {QuoteRecord} from '@/features/sales/quoteService'
import type {SalesDocument, SalesEntity} from '@/features/sales/salesDocument'

/** In Arabic a card's amount is written as in English. */
const cardAmount = (amount: SalesDocument['totalAmount'], language: string) =>
  formatAmount(amount, language === 'ar' ? 'en' : language)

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
      [t(`${entity}.field.totalAmount`), cardAmount(totalAmount, language)],
      fact,
      [t(`${entity}.field.owner`), owner?.name],
    ]),
  }
}

export const quoteCardData = (quote: QuoteRecord, language: string, t: Translate): EntityCardData =>
  cardData('quotes', quote, quote.quoteNo, [t('quotes.field.validUntil'), formatDate(quote.validUntil, language)], language, t)

export const orderCardData = (order: OrderRecord, language: string, t: Translate): EntityCardData =>
  cardData('orders', order, order.orderNo, [t('orders.field.paidAmount'), cardAmount(order.paidAmount, language)], language, t)

const CONTRACT_VALUES: Record<string, (contract: ContractRecord, language: string) => unknown> = {
  customer: ({customer}) => customer?.name,
  totalAmount: ({totalAmount}, language) => cardAmount(totalAmount, language),
  signedAt: ({signedAt}, language) => formatDate(signedAt, language),
  owner: ({owner}) => owner?.name,
  tags: ({tags}, language) => toLocalizedTags(tags, language),
  customerPhone: ({customer}) => customer?.phone,
  contractNo: ({contractNo}) => contractNo,
  effectiveAt: ({effectiveAt}, language) => formatDate(effectiveAt, language),
  expireAt: ({expireAt}, language) => formatDate(expireAt, language),
  quoteNo: ({quote}) => quote?.quoteNo,
  creator: ({creator}) => creator?.name,
  createdAt: ({createdAt}, language) => formatDate(createdAt, language),
}

/** A contract's card has the lines that its reader chose. */
export const contractCardRows = (contract: ContractRecord, fieldKeys: readonly string[], language: string) =>
  buildCardFieldRows('contracts', fieldKeys, key => CONTRACT_VALUES[key]?.(contract, language))
