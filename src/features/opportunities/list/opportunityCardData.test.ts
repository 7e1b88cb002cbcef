import {setTenantTimeZone} from '@/core/language/format'
import {translate} from '@/core/language/i18n'
import type {OpportunityRecord} from '@/features/opportunities/opportunityService'
import {opportunityCardData} from './opportunityCardData'

test.each<[Partial<OpportunityRecord>, string, string]>([
  [
    {amount: 12345.678, expectedCloseAt: '2027-03-31', owner: {id: 'u', name: 'Layla'}},
    'en',
    'Est. Amount: 12,345.68 · Expected Close: 03/31/2027 · Owner: Layla',
  ],
  [{amount: 0}, 'en', 'Est. Amount: 0'],
  [{amount: '86500.50'}, 'vi', 'Est. Amount: 86.500,5'],
  [{amount: 1500.5}, 'ar', '\u200f\u2068Est. Amount: 1,500.5\u2069'],
  [{amount: 'soon', expectedCloseAt: null}, 'en', ''],
  // In Dubai this moment is already in April.
  [{expectedCloseAt: '2027-03-31T22:00:00.000Z'}, 'en', 'Expected Close: 03/31/2027'],
])('the last line of %j in "%s"', (values, language, line) => {
  setTenantTimeZone('Asia/Dubai')
  expect(opportunityCardData({id: 'o1', ...values}, language, translate).bottomMetaText).toBe(line)
})
