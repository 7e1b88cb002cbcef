import {resolvePushRoute, safeMobileRoute} from './resolvePushRoute'

it.each([
  [{type: 'whatsapp_conversation', conversationId: 'c1', mobileRoute: '/leads/1'}, '/whatsapp/c1'],
  [{type: 'social_conversation', conversationId: 's/1'}, '/inbox/social/s%2F1'],
  [{type: 'social_conversation', entityType: 'lead', entityId: 'L1'}, '/leads/L1'],
  [{type: 'whatsapp_conversation', conversationId: '..', customerId: 'C9'}, '/customers/C9'],
  [{mobileRoute: '/leads?quickFilter=overdue', entityType: 'lead', entityId: 'L1'}, '/leads?quickFilter=overdue'],
  [{mobileRoute: '/settings', entityType: 'quote', entityId: 'Q1', route: '/leads'}, '/quotes/Q1'],
  [{mobileRoute: 'leads/1', entityType: 'constructor', entityId: 'x', route: '/approvals/7'}, '/approvals/7'],
  [{route: '/orders/1', customerId: 'C9'}, '/customers/C9'],
  [{type: 'toString', conversationId: 'c1', customerId: '.'}, '/(tabs)/home'],
  [{}, '/(tabs)/home'],
  [null, '/(tabs)/home'],
])('a tap on %j opens %s', (payload, route) => {
  expect(resolvePushRoute(payload)).toBe(route)
})

it.each(['/(tabs)/notifications', '/dashboard', '/inbox/social/s1?from=push#last', '/leads/a%2F..%2Fb'])(
  'the server may open %s',
  route => expect(safeMobileRoute(route)).toBe(route),
)

it.each([
  '/Leads/1',
  '/quotes/1',
  '/',
  '//host/leads',
  '/leads/../voice-recorder',
  '/leads/%2e%2e/voice-recorder',
  '/leads/.%2E/voice-recorder',
  '/leads\\..\\voice-recorder',
  '/leads/.\t./voice-recorder',
  '/voice-recorder/../leads',
  'https://host/leads',
  7,
  undefined,
])('the server may not open %j', route => {
  expect(safeMobileRoute(route)).toBeNull()
})
