import {runtimeText} from '@/core/language/i18n'
import {eventLabel, pickCustomerName, pickRegionName} from './dispatchNames'

it.each([
  [{name: '', fullName: 'Noor'}, 'Noor'],
  [{contactName: 7}, '7'],
  [null, ''],
])('names the customer of %j', (metadata, name) => expect(pickCustomerName(metadata)).toBe(name))

it.each([
  [{code: 'DU', nameZh: '迪拜', nameEn: 'Dubai'}, 'Dubai'],
  [{code: 'DU', nameEn: null}, 'DU'],
  [null, ''],
])('names the region %j', (region, name) => expect(pickRegionName(region, 'ar')).toBe(name))

it.each([
  ['dispatched', 'Dispatched'],
  ['quote_won', 'Quote won'],
  ['completed', 'Completed'],
  ['on_hold', 'on_hold'],
])('names the event %s', (type, label) => expect(eventLabel(type, runtimeText)).toBe(label))
