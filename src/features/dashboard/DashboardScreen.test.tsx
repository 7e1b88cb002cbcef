import {drawSheet, tap, untilGone} from '../../../test/drawSheet'
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native'
import {noteAnswer} from '@/core/http/onceAnswered'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import * as lineChart from '@/features/dashboard/charts/LineTrendChart'
import {DashboardScreen} from './DashboardScreen'

jest.mock('expo-router', () => ({Stack: {Screen: () => null}}))
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default)

let control: ReturnType<typeof connectSampleServer>['control']
const answer = (call: string, data: unknown, times = 1) => control.failNext(call, {status: 200, body: {data}}, times)
const goTo = (name: string) => fireEvent.press(screen.getByRole('tab', {name}))
const summariesAsked = () => control.requests('/dashboard/summary').length

async function open() {
  drawSheet(<DashboardScreen />)
  await screen.findByText('Sales-direct')
}

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  control = connectSampleServer().control
  await signIn('omar@orvix.demo')
})

it('names a nameless owner by the id, and keeps them at a press on the shown tab', async () => {
  answer('/users/options', [{id: 'u-77'}])
  await open()
  await tap('button', /Sales rep: All/)
  await tap('radio', 'u-77')
  goTo('Sales')
  await screen.findByText('Sales-direct')
  expect(screen.getByRole('button', {name: /Sales rep: u-77/})).toBeTruthy()
  expect(control.requests('/dashboard/summary').map(({query}) => query.ownerId)).toEqual([undefined, 'u-77'])
})

it('loads again for a confirmed range and once for a refresh, but not for a cancelled one', async () => {
  await open()
  await tap('button', /📅/)
  await tap('button', 'Cancel')
  expect(screen.getByText('Sales-direct')).toBeTruthy()
  await tap('button', /📅/)
  await tap('button', 'Confirm')
  await screen.findByText('Sales-direct')
  expect(summariesAsked()).toBe(2)
  await tap('button', 'Refresh')
  await screen.findByText('Sales-direct')
  expect(summariesAsked()).toBe(3)
  expect(Object.keys(control.requests('/dashboard/summary')[2]?.query ?? {})).toEqual(['startDate', 'endDate'])
})

it('draws no chart and asks for no figure while a sheet is opened or typed in', async () => {
  const drawn = jest.spyOn(lineChart, 'LineTrendChart')
  await open()
  const before = [drawn.mock.calls.length, summariesAsked()]
  expect(drawn).toHaveBeenCalled()
  await tap('button', /📅/)
  await tap('button', 'Cancel')
  await tap('button', /Sales rep: All/)
  await screen.findByRole('radio', {name: /Yusuf/})
  fireEvent.changeText(screen.getByPlaceholderText(/Search/), 'yus')
  expect([drawn.mock.calls.length, summariesAsked()]).toEqual(before)
})

it('falls back to another field for an absent figure, not for 0', async () => {
  answer('/dashboard/summary', {convertedLeads: 912, directCustomers: 0, newCustomers: 977})
  await open()
  expect([screen.queryByText('912') !== null, screen.queryByText('977')]).toEqual([true, null])
})

it('fills a gap once the request works that has failed for want of an answer', async () => {
  control.failNext('/dashboard/trends/sales', {status: 503})
  drawSheet(<DashboardScreen />)
  await screen.findByText('Load failed')
  await act(async () => noteAnswer())
  await untilGone('Load failed')
})

it.each([
  ['failed', {status: 500}, {dashes: 6, zeroRates: 0, funnel: false}],
  ['without its fields', {status: 200, body: {data: {}}}, {dashes: 3, zeroRates: 3, funnel: true}],
])('tells a dispatch summary that is %s from a measured one', async (_, failure, expected) => {
  control.failNext('/provider/provider-falcon/dashboard/summary', failure)
  answer('/provider/provider-falcon/dashboard/partners', {top: []})
  await open()
  goTo('Dispatch')
  await screen.findByText('Used 180 of 200')
  const count = (text: string) => screen.queryAllByText(text).length
  expect({dashes: count('—'), zeroRates: count('0.0%'), funnel: count('Applied') > 0}).toEqual(expected)
})

it.each([[null], ['text'], [[null, 3, {}]], [{points: [null, {}], stages: [{}], top: [{}]}]])('bears %j as every answer', async data => {
  answer('/dashboard/*', data, 99)
  answer('/provider/*', data, 99)
  await open()
  for (const [tab, tile] of [['Traffic', 'Non-ad leads'], ['Dispatch', 'Applications'], ['Sales', 'Sales-direct']] as const) {
    goTo(tab)
    await waitFor(() => screen.getByText(tile))
    expect(screen.queryAllByText(/NaN|undefined|null/)).toEqual([])
  }
})
