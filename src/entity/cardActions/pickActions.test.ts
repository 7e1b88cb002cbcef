import {runtimeText} from '@/core/language/i18n'
import type {CustomerListScope} from '@/features/customers/customerService'
import {ACTION_REGISTRY, actionLabelOf, type ActionEntity} from './actionRegistry'
import type {CardActionPreference} from './cardActionPreferenceService'
import {pickFullActions, pickSwipeActions, resolvePrimaryAction, type PermsAdapter} from './pickActions'

interface Given extends Partial<PermsAdapter> {
  saved?: CardActionPreference
}

/** The button, the swipe actions and the whole list, each as its keys. */
function offered(entityType: ActionEntity, scope: CustomerListScope, {saved, ...adapter}: Given = {}) {
  const given = [entityType, scope, {has: () => true, ...adapter}, saved ?? null] as const
  const keys = (actions: {key: string}[]) => actions.map(({key}) => key).join(' ')
  return {
    primary: resolvePrimaryAction(...given)?.key,
    swipe: keys(pickSwipeActions(...given)),
    full: keys(pickFullActions(...given)),
  }
}

const only = (...actions: string[]): Given => ({has: (_, action) => actions.includes(action)})

it.each<[string, Parameters<typeof offered>, Partial<ReturnType<typeof offered>>]>([
  [
    'my customer',
    ['customer', 'my'],
    {
      primary: 'writeFollowup',
      swipe: 'addAppointment addTag shareCustomer',
      full: 'writeFollowup addAppointment addTag shareCustomer editCustomer viewFollowupHistory releaseToPublicSea transferOwner deleteCustomer',
    },
  ],
  [
    'the customer of a provider',
    ['customer', 'assigned', {tenantType: 'provider'}],
    {swipe: 'addAppointment dispatchCustomer addTag'},
  ],
  [
    'a customer in the pool, without the right to claim',
    ['customer', 'publicSea', only('read')],
    {primary: 'claimFromPublicSea', swipe: 'viewFollowupHistory', full: 'viewFollowupHistory'},
  ],
  [
    'a lead in the pool, whatever was saved',
    ['lead', 'publicSea', {saved: {actionOrder: ['deleteLead', 'editLead'], primaryAction: 'editLead'}}],
    {
      primary: 'claimFromPublicSea',
      swipe: 'editLead viewFollowupHistory assignFromPublicSea',
      full: 'claimFromPublicSea deleteLead editLead viewFollowupHistory assignFromPublicSea',
    },
  ],
  ['an opportunity in the pool', ['opportunity', 'publicSea'], {primary: undefined, full: ''}],
  [
    'a saved button that is not first',
    ['opportunity', 'my', {saved: {actionOrder: ['transferOwner', 'changeStage'], primaryAction: 'changeStage'}}],
    {primary: 'changeStage', swipe: 'transferOwner writeFollowup editOpportunity'},
  ],
  [
    'a saved button that is destructive',
    ['lead', 'my', {saved: {actionOrder: ['deleteLead', 'editLead'], primaryAction: 'deleteLead'}}],
    {primary: 'editLead'},
  ],
  [
    'a saved button that is not allowed, in an order with unknown and repeated keys',
    ['customer', 'my', {...only('read'), saved: {actionOrder: ['x', 'viewFollowupHistory', 'viewFollowupHistory'], primaryAction: 'addTag'}}],
    {primary: 'viewFollowupHistory', full: 'viewFollowupHistory shareCustomer'},
  ],
  ['only destructive rights', ['customer', 'my', only('delete', 'release')], {primary: 'releaseToPublicSea', swipe: ''}],
  [
    'a screen with two handlers',
    ['customer', 'my', {handled: ['shareCustomer', 'addTag']}],
    {primary: 'addTag', swipe: 'shareCustomer', full: 'addTag shareCustomer'},
  ],
])('the actions for %s', (_, given, expected) => {
  expect(offered(...given)).toMatchObject(expected)
})

it('has words for every action', () => {
  const keys = Object.values(ACTION_REGISTRY).flatMap(actions => actions.map(({key}) => key))
  expect(keys.filter(key => actionLabelOf(runtimeText, key) === key)).toEqual([])
})
