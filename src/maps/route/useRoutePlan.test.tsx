import {act, renderHook, waitFor} from '@testing-library/react-native'
import {Linking} from 'react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {fetchGeoNearby, type GeoNearbyResult} from '@/maps/geoService'
import type {MapPick} from '@/maps/host/mapBridge'
import {currentPosition, type DevicePosition} from '@/platform/device/position'
import {useRoutePlan} from './useRoutePlan'

jest.mock('@/platform/device/position', () => ({currentPosition: jest.fn()}))
jest.mock('@/maps/geoService', () => ({fetchGeoNearby: jest.fn()}))

const HERE = {latitude: 25, longitude: 55} as DevicePosition
const PICK = {lat: 24, lng: 54, address: 'Reem Road'} as MapPick

let givePosition: (position: DevicePosition | null | Promise<never>) => void
let loads: {query: object; give: (answer: GeoNearbyResult | Promise<never>) => void}[]

beforeEach(() => {
  loads = []
  jest.mocked(currentPosition).mockImplementation(() => new Promise(resolve => (givePosition = resolve)))
  jest.mocked(fetchGeoNearby).mockImplementation(query => new Promise(give => loads.push({query, give})))
})

const answer = (load: number, id: string) =>
  act(async () => loads[load]?.give({points: [{id, name: id, customerNo: '', ...HERE}], truncated: true}))

async function withOneStop() {
  const {result} = renderHook(useRoutePlan)
  await act(async () => givePosition(HERE))
  await answer(0, 'first')
  act(() => result.current.model.recommendNearest())
  return result
}

it.each([
  ['a refused permission', () => null],
  ['a missing position', () => Promise.reject(new Error('No signal'))],
])('%s uncovers the map, and a start picked by hand ends the failure', async (_, outcome) => {
  const {result} = renderHook(useRoutePlan)
  expect(result.current.locating).toBe(true)
  await act(async () => givePosition(outcome()))
  expect(result.current).toMatchObject({locating: false, locationFailed: true})
  act(() => result.current.startAt(PICK))
  expect(result.current).toMatchObject({locationFailed: false, reloading: true, model: {start: {label: 'Reem Road'}}})
})

it('a position that can not be had leaves the planned route on the screen', async () => {
  const plan = await withOneStop()
  act(() => plan.current.locate())
  await act(async () => givePosition(null))
  expect(plan.current).toMatchObject({locating: false, locationFailed: false, model: {route: [{id: 'first'}]}})
  expect(useToastStore.getState().message).toMatch(/^Couldn't get your location/)
})

it('a slow position is searched with what is chosen by then', async () => {
  const {result} = renderHook(useRoutePlan)
  act(() => result.current.choose({entity: 'lead'}))
  await act(async () => givePosition(HERE))
  expect(loads.map(({query}) => query)).toEqual([{centerLat: 25, centerLng: 55, radiusKm: 5, limit: 200, entity: 'lead'}])
  expect(result.current.locating).toBe(true)
})

it('a slow position leaves alone the start that was picked meanwhile', async () => {
  const {result} = renderHook(useRoutePlan)
  act(() => result.current.startAt(PICK))
  await act(async () => givePosition(HERE))
  expect(result.current).toMatchObject({locating: false, model: {start: {label: 'Reem Road'}}})
})

it('only the latest load counts, also for the spinner', async () => {
  const plan = await withOneStop()
  for (const radiusKm of [10, 20, 50]) act(() => plan.current.choose({radiusKm}))
  await answer(1, 'early')
  expect(plan.current).toMatchObject({reloading: true, model: {rankedCandidates: [{id: 'first'}]}})
  await answer(3, 'latest')
  await answer(2, 'late')
  expect(plan.current).toMatchObject({reloading: false, goodLoads: 2, model: {rankedCandidates: [{id: 'latest'}]}})
})

it('the route outlives another radius and a failed load, but not another entity', async () => {
  const plan = await withOneStop()
  act(() => plan.current.choose({entity: 'customer'}))
  act(() => plan.current.choose({radiusKm: 10}))
  await act(async () => loads[1]?.give(Promise.reject(new Error('Down'))))
  expect(plan.current).toMatchObject({truncated: false, goodLoads: 1, model: {rankedCandidates: [], route: [{id: 'first'}]}})
  await answer(1, 'first')
  act(() => plan.current.choose({entity: 'lead'}))
  expect(plan.current.model).toMatchObject({route: [], rankedCandidates: []})
})

it('says so when no app opens the directions', async () => {
  jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app'))
  const plan = await withOneStop()
  plan.current.navigate()
  await waitFor(() => expect(useToastStore.getState().message).toBe('No map app available to open navigation'))
})
