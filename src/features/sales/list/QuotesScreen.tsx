import {listQuotes} from '@/features/sales/quoteService'
import {QuoteCard} from './DocumentCards'
import {DocumentListPage} from './DocumentListPage'

export function QuotesScreen() {
  return <DocumentListPage entity="quotes" load={listQuotes} renderCard={quote => <QuoteCard data={quote} />} />
}
