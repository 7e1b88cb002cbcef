import type {QuoteRecord} from '@/features/sales/quoteService'
import {QuoteCard} from './DocumentCards'
import {DocumentListPage} from './DocumentListPage'

export function QuotesScreen() {
  return <DocumentListPage<QuoteRecord> entity="quotes" renderCard={quote => <QuoteCard data={quote} />} />
}
