import {Accuracy, getCurrentPositionAsync, type LocationObject} from 'expo-location'
import {currentPosition} from './position'

jest.mock('expo-location', () => ({
  Accuracy: {Low: 2, Balanced: 3, High: 4},
  requestForegroundPermissionsAsync: async () => ({granted: true}),
  getCurrentPositionAsync: jest.fn(() => new Promise(() => {})),
}))

const search = jest.mocked(getCurrentPositionAsync)
const asked = () => search.mock.calls.map(([options]) => options?.accuracy)
const FOUND = {coords: {latitude: 25, longitude: 55}, timestamp: 1} as LocationObject

beforeEach(() => void jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

it('asks for less after 15 seconds, and takes what either search finds', async () => {
  let find = (_: LocationObject) => {}
  search.mockReturnValueOnce(new Promise(resolve => (find = resolve)))
  const position = currentPosition('high')
  await jest.advanceTimersByTimeAsync(14_999)
  expect(asked()).toEqual([Accuracy.High])
  await jest.advanceTimersByTimeAsync(1)
  expect(asked()).toEqual([Accuracy.High, Accuracy.Balanced])
  find(FOUND)
  expect(await position).toMatchObject({latitude: 25, longitude: 55})
  expect(jest.getTimerCount()).toBe(0)
})

it('fails after 30 seconds', async () => {
  const outcome = currentPosition('balanced').catch(() => 'failed')
  await jest.advanceTimersByTimeAsync(30_000)
  expect(await outcome).toBe('failed')
})
