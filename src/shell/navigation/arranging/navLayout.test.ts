import type {CurrentUser} from '@/core/identity/currentUser'
import {resolveHomeShortcutLayout, resolveTabSlots} from './navLayout'
import {groupNavModules, NAV_MODULES, type NavModule} from '@/shell/navigation/navModules'
import {availableNavModulesOf} from '@/shell/navigation/useAvailableNavModules'

const keys = (modules: NavModule[]) => modules.map(({key}) => key).join(' ')
const user = (fields: Partial<CurrentUser>): CurrentUser => ({id: 'u', name: '', email: '', ...fields})
const role = (operations: Record<string, string[]>, menus: string[] = []) => ({permissions: {operations, menus}})
const administrator = {id: 'role-admin'}
const everyFeature = {whatsappInboxEnabled: true, salesReportEnabled: true, approvalEnabled: true}

test.each<[string, Partial<CurrentUser>, string]>([
  ['a role that is only a name', {role: 'sales'}, 'notifications'],
  ['any one rule', {role: role({}, ['kpiAchievement'])}, 'kpi notifications'],
  ['an inbox that the role may not read', {role: role({}), features: everyFeature}, 'approvals salesReport notifications'],
  [
    'the administrator of a provider',
    {role: administrator, providerContext: {providerId: 'p'}, tenant: {id: 't', name: '', type: 'provider'}},
    'customers leads schedule revisits dashboard kpi routePlan distributionMap checkinBoard opportunities quotes ' +
      'contracts orders partnerships dispatch notifications',
  ],
  [
    'the administrator of a partner',
    {role: administrator, features: everyFeature, tenant: {id: 't', name: '', type: 'partner'}},
    'customers leads schedule approvals revisits dashboard salesReport kpi routePlan distributionMap checkinBoard ' +
      'opportunities quotes contracts orders myDispatch notifications whatsapp',
  ],
])('%s: what can be opened', (_, fields, expected) => {
  expect(keys(availableNavModulesOf(user(fields)))).toBe(expected)
})

test.each<[string, string[] | null, string, {whatsappInbox: boolean}, string]>([
  ['nothing saved, with an inbox', null, 'customers leads notifications whatsapp', {whatsappInbox: true}, 'customers whatsapp'],
  ['nothing saved, no inbox', null, 'customers leads notifications', {whatsappInbox: false}, 'customers notifications'],
  ['customers not allowed', null, 'leads schedule notifications', {whatsappInbox: false}, 'notifications leads'],
  ['inbox not allowed', null, 'customers leads notifications', {whatsappInbox: true}, 'customers leads'],
  ['the same twice', ['leads', 'leads'], 'customers leads notifications', {whatsappInbox: false}, 'leads customers'],
  ['gone or unknown', ['orders', 'x', 'leads'], 'customers leads', {whatsappInbox: false}, 'leads customers'],
  ['a full-screen module', ['dashboard'], 'customers dashboard', {whatsappInbox: false}, 'dashboard customers'],
  ['one module in all', ['leads'], 'notifications', {whatsappInbox: false}, 'notifications'],
])('places of the bar: %s', (_, saved, available, feature, expected) => {
  expect(keys(resolveTabSlots(saved, modulesOf(available), feature))).toBe(expected)
})

test.each<[string, string[] | null, string[], string, boolean]>([
  ['any number, also from the bar', ['orders', 'x', 'leads', 'leads'], ['leads'], 'orders leads', false],
  ['none saved', null, ['customers', 'whatsapp'], 'leads schedule opportunities quotes', true],
  ['an empty list', [], ['leads', 'schedule'], 'opportunities quotes orders contracts', true],
  ['none available', ['myDispatch'], [], 'leads schedule opportunities quotes', true],
])('shortcuts: %s', (_, saved, exclude, expected, usedDefault) => {
  const available = NAV_MODULES.filter(({key}) => key !== 'myDispatch')
  const layout = resolveHomeShortcutLayout(saved, available, exclude)
  expect([keys(layout.modules), layout.usedDefault]).toEqual([expected, usedDefault])
})

test('groups keep their order and leave out what is empty', () => {
  const groups = groupNavModules(modulesOf('leads revisits orders whatsapp'))
  expect(groups.map(({group, items}) => `${group}: ${keys(items)}`)).toEqual([
    'daily: leads revisits',
    'fulfillment: orders',
    'message: whatsapp',
  ])
})

function modulesOf(names: string) {
  return NAV_MODULES.filter(({key}) => names.split(' ').includes(key))
}
