import {useToastStore} from '@/core/feedback/toastStore'
import {runtimeText} from '@/core/language/i18n'
import {QUIETLY} from '@/entity/loading/useQuietRefresh'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {loadKind, type ListedKind} from './relatedKinds'

const PATHS = {dispatches: '/provider/p1/dispatches', opportunities: '/opportunities', quotes: '/quotes', orders: '/orders', contracts: '/contracts', contacts: '/contacts', appointments: '/appointments', payments: '/customers/c1/payments', revisits: '/customers/c1/revisits'}

test.each<[ListedKind, object, object]>([
  ['dispatches', {partnership: {companyName: 'Mekong'}, status: 'expired', note: 'Soon'}, {title: 'Mekong', detail: 'Expired · Soon'}],
  ['opportunities', {oppNo: 'SJ-1', stage: 'on_hold', amount: 0}, {title: 'SJ-1', detail: 'On Hold · 0'}],
  ['opportunities', {name: 'Roof', stage: 'odd'}, {title: 'Roof', detail: 'odd', route: {pathname: '/opportunities/[id]'}}],
  ['quotes', {quoteNo: 'BJ-1', status: 'won', totalAmount: 12.5}, {title: 'BJ-1', detail: 'Won · 12.5'}],
  ['contracts', {contractNo: 'HT-1', status: 'odd'}, {title: 'HT-1', detail: 'odd', route: {pathname: '/contracts/[id]'}}],
  ['contacts', {name: 'Omar', position: 'Buyer', department: {}, email: 'o@x'}, {title: 'Omar', detail: 'Buyer · o@x'}],
  ['appointments', {subject: 'Call', type: 'task', status: 'pending', dueAt: 'a'}, {title: 'Call', detail: 'Task · Pending', date: 'a'}],
  ['payments', {order: {orderNo: 'DD-1'}, amount: 0}, {title: 'DD-1', detail: '0'}],
  ['payments', {createdAt: 'b', paidAt: '2026-03-05T00:00:00Z'}, {title: 'Payments', date: '2026-03-05'}],
  ['payments', {amount: 2500, method: 'Cash'}, {title: '2,500', detail: '2,500 · Cash', route: undefined}],
  ['revisits', {type: 'pre_sale', status: 'completed', intention: 'weak'}, {title: 'Pre-sale', detail: 'Completed · Weak'}],
  ['revisits', {reviewer: {name: 'Sara'}, status: 'odd'}, {title: 'Sara', detail: 'odd'}],
  ['revisits', {}, {title: 'Revisits', detail: '', route: {pathname: '/revisits/[id]', params: {id: '7'}}}],
])('one of the %s, %j, becomes %j', async (kind, fields, card) => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  const records = [{id: 7, ...fields}]
  control.failNext(PATHS[kind], {status: 200, body: {code: 0, data: kind === 'contacts' || kind === 'payments' ? records : {[kind === 'dispatches' ? 'items' : 'records']: records, total: 1}}})
  const page = await loadKind(kind, {customerId: 'c1', providerId: 'p1', page: 1, pageSize: 10}, runtimeText, 'en')
  expect(page).toMatchObject({items: [card], total: 1})
})

test.each(Object.entries(PATHS) as [ListedKind, string][])('a quiet refresh of the %s fails without a toast', async (kind, path) => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  control.failNext(path)
  const query = {customerId: 'c1', providerId: 'p1', page: 1, pageSize: 10, options: QUIETLY}
  await expect(loadKind(kind, query, runtimeText, 'en')).rejects.toThrow()
  expect(useToastStore.getState().shown).toBe(0)
})
