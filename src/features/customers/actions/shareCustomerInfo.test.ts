import {translate} from '@/core/language/i18n'
import {shareText} from '@/platform/files/shareText'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {shareCustomerInfo} from './shareCustomerInfo'

jest.mock('@/platform/files/shareText', () => ({shareText: jest.fn(async () => 'offered')}))

beforeEach(() => {
  jest.clearAllMocks()
  connectSampleServer()
})

it.each([
  ['Pine', /^\[Customer Card\]\nName: Grace\nCompany: Pine\n\nView details:\nhttps:\S+$/],
  [null, /^\[Customer Card\]\nName: Grace\n\nView details:\nhttps:\S+$/],
])('shares a customer of the company %s with a link', async (company, message) => {
  await signIn('layla@orvix.demo')
  await shareCustomerInfo({id: 'c10001', name: 'Grace', company}, translate)
  expect(shareText).toHaveBeenCalledWith(expect.stringMatching(message), 'Grace')
})

it('shares nothing when the link is refused', async () => {
  await signIn('priya@orvix.demo')
  await shareCustomerInfo({id: 'c10001', name: 'Grace'}, translate)
  expect(shareText).not.toHaveBeenCalled()
})
