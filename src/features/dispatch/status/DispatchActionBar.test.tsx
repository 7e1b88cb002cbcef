import {drawSheet} from '../../../../test/drawSheet'
import {screen} from '@testing-library/react-native'
import type {ComponentProps} from 'react'
import {DispatchPartnerActionSheet, DispatchProviderActionSheet} from './DispatchActionBar'
import type {DispatchStatus} from './dispatchStatus'

jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)

const PROVIDER = {canCancelDispatch: true, canUrgeDispatch: true, canConfirmDispatch: true, canResolveDispatch: true}
const PARTNER = {canAcceptMyDispatch: true, canRejectMyDispatch: true, canCompleteMyDispatch: true, canDisputeMyDispatch: true}
const labels = () => screen.queryAllByText(/./).map(text => text.props.children)

it.each<[DispatchStatus, Partial<ComponentProps<typeof DispatchProviderActionSheet>>, string[]]>([
  ['dispatched', {}, ['Cancel dispatch', 'Urge partner']],
  ['accepted', {}, ['Urge partner']],
  ['completed', {}, ['Confirm completion']],
  ['rejected', {regenerateCount: 2, permissions: {canUrgeDispatch: true}}, ['Regenerate link']],
  ['expired', {regenerateCount: 3}, ['Regenerate limit reached (3)']],
  ['expired', {permissions: {...PROVIDER, canUrgeDispatch: false}}, []],
  ['disputed', {}, ['Resolve dispute']],
  ['disputed', {canResolveThis: false}, []],
  ['confirmed', {}, []],
])('the provider of a dispatch that is %s, with %j, has %j', (status, props, expected) => {
  drawSheet(<DispatchProviderActionSheet status={status} permissions={PROVIDER} onAction={jest.fn()} {...props} />)
  expect(labels()).toEqual(expected)
})

it.each<[DispatchStatus, object, string[]]>([
  ['dispatched', PARTNER, ['Reject', 'Accept']],
  ['accepted', PARTNER, ['Follow up', 'Mark complete', 'Raise dispute']],
  ['confirmed', PARTNER, ['Follow up', 'Raise dispute']],
  ['completed', {}, ['Follow up']],
  ['disputed', PARTNER, []],
])('the partner of a dispatch that is %s (%#)', (status, permissions, expected) => {
  drawSheet(<DispatchPartnerActionSheet status={status} permissions={permissions} onAction={jest.fn()} />)
  expect(labels()).toEqual(expected)
})
