import {translate as t} from '@/core/language/i18n'
import {contractCardRows, orderCardData, quoteCardData} from './documentCardData'

test.each([
  [{totalAmount: '1234.567', paidAmount: 0, owner: {name: 'Sara'}}, 'en', 'Order amount: 1,234.57 · Paid amount: 0 · Owner: Sara'],
  [{totalAmount: 1234.5}, 'ar', '\u200f\u2068Order amount: 1,234.5\u2069'],
  [{totalAmount: 1234.5}, 'vi', 'Order amount: 1.234,5'],
  [{totalAmount: 'many', paidAmount: null, owner: {}}, 'en', ''],
])('the order %j reads in %s as "%s"', (order, language, line) => {
  expect(orderCardData({id: '1', ...order}, language, t).bottomMetaText).toBe(line)
})

test('a quote without number, customer or a readable day still has a card', () => {
  const card = quoteCardData({id: '1', customer: null, validUntil: 'soon'}, 'en', t)
  expect(card).toMatchObject({name: t('common.filterEmptyValue'), bottomMetaText: '', tags: []})
})

test('a contract has the chosen lines in their order, as far as they have a value', () => {
  const contract = {id: '1', totalAmount: 0, signedAt: null, quote: {quoteNo: 'BJ-1'}}
  const rows = contractCardRows(contract, ['quoteNo', 'signedAt', 'odd', 'totalAmount', 'customerPhone'], 'en')
  expect(rows).toMatchObject([{text: 'BJ-1'}, {text: '0'}])
})
