import {resolveDeepLink} from './resolveDeepLink'

const at = (path: string) => `https://sample.test${path}`
const id64 = 'x'.repeat(64)

it.each([
  ['/leads', '/(tabs)/leads'],
  ['/leads/', '/(tabs)/leads'],
  ['/leads/L-123', '/leads/L-123'],
  ['/leads/L-123//', '/leads/L-123'],
  [`/orders/${id64}`, `/orders/${id64}`],
  ['/customers', '/(tabs)'],
  ['/customers/c_1?tab=files#top', '/customers/c_1'],
  ['/approvals/requests/A1', '/approvals/A1'],
  ['/appointments/X', '/schedule/X'],
  ['/crm/my-dispatches', '/(tabs)/my-dispatch'],
  ['/crm/my-dispatches?highlight=', '/(tabs)/my-dispatch'],
  ['/crm/dispatches?highlight=D7', '/dispatch/D7'],
  ['/crm/dispatches/D8?highlight=D7', '/dispatch/D8'],
  ['/leads?highlight=L1', '/(tabs)/leads'],
  ['/quotes/Q1', '/quotes/Q1'],
])('opens %s in the app', (path, href) => {
  expect(resolveDeepLink(at(path))).toEqual({kind: 'route', href, tenantId: null})
})

it.each([
  '/settings',
  '/',
  '/approvals/5',
  '/leadscape',
  '/leads/L-123/edit',
  `/leads/${id64}x`,
  '/leads/%2e%2e/settings',
  '/leads/a%2Fb',
  '/crm/dispatches?highlight=../leads',
  '/quotes/view',
  '/quotes/view/?token=t',
])('leaves %s to the browser, as it was received', path => {
  expect(resolveDeepLink(at(path))).toEqual({kind: 'external', url: at(path)})
})

it.each([
  '',
  'leads/1',
  'orvixcrm://leads/1',
  'https://elsewhere.test/leads/1',
  'https://notsample.test/leads/1',
  'https://other.sample.test/leads/1',
  'ftp://sample.test/leads/1',
  at(`/leads${'/'.repeat(2000)}x`),
])('has nothing to do with "%s"', url => expect(resolveDeepLink(url)).toBeNull())

it('tells the workspace of a link, and takes http for https', () => {
  const href = '/leads/L1'
  expect(resolveDeepLink('http://sample.test/leads/L1?tenant=t2')).toEqual({kind: 'route', href, tenantId: 't2'})
  expect(resolveDeepLink(at('/leads/L1?tenant='))).toEqual({kind: 'route', href, tenantId: null})
})
