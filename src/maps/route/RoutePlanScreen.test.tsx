/*
 * Checks that the screen without a configured map shows a notice in place of the web view and
 * leaves the device's position unasked.
 */
import {render, screen} from '@testing-library/react-native'
import type {ReactNode} from 'react'
import {currentPosition} from '@/platform/device/position'
import {RoutePlanScreen} from './RoutePlanScreen'

jest.mock('@/platform/device/position', () => ({currentPosition: jest.fn()}))
jest.mock('@/maps/host/mapSettings', () => ({...jest.requireActual('@/maps/host/mapSettings'), MAPS_KEY: ''}))
// The frame is reduced to its children, since only the content matters here.
jest.mock('@/design/pages/PageFrame', () => ({PageFrame: ({children}: {children: ReactNode}) => children}))

it('without a key it says so, shows no page and does not ask for the position', () => {
  render(<RoutePlanScreen />)
  expect(screen.getByText('Map is not configured')).toBeTruthy()
  expect(screen.queryByTestId('web-view')).toBeNull()
  expect(currentPosition).not.toHaveBeenCalled()
})
