import {act, renderHook, waitFor} from '@testing-library/react-native'
import {failureText} from '@/core/feedback/failureText'
import {translate} from '@/core/language/i18n'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {takePhoto, type TakenPhoto} from '@/platform/files/camera'
import {currentPosition, placesAt, type DevicePosition} from '@/platform/device/position'
import {useFieldCheckin} from './useFieldCheckin'

jest.mock('@/platform/files/camera')
jest.mock('@/platform/device/position')

const [camera, position, geocoder] = [jest.mocked(takePhoto), jest.mocked(currentPosition), jest.mocked(placesAt)]
const PHOTO = {uri: 'data:image/jpeg;base64,AAAA', fileName: 'door.jpg'}
const at = (latitude: number): DevicePosition => ({latitude, longitude: 55, accuracy: 12.6, mocked: true, timestamp: 0})

function later<Value>(mock: {mockReturnValueOnce: (answer: Promise<Value>) => unknown}) {
  let give: (value: Value) => void
  mock.mockReturnValueOnce(new Promise(resolve => (give = resolve)))
  return (value: Value) => act(async () => give(value))
}

function hold() {
  const {result} = renderHook(useFieldCheckin)
  const start = (what: 'capturePhoto' | 'retryLocation' | 'reset') => act(async () => void result.current[what]())
  return {result, start}
}

beforeEach(() => {
  camera.mockResolvedValue(PHOTO)
  position.mockResolvedValue(at(25))
  geocoder.mockRejectedValue(new Error('no geocoder'))
})

it.each([
  ['a cancelled camera', () => camera.mockResolvedValue(null), 'cancelled', 'idle'],
  ['a refused camera', () => camera.mockRejectedValue(new Error()), 'failed', 'photoFailed'],
  ['a refused position', () => position.mockResolvedValue(null), 'captured', 'locationFailed'],
  ['no position', () => position.mockRejectedValue(new Error()), 'captured', 'locationFailed'],
])('has nothing to send after %s', async (_, arrange, outcome, phase) => {
  arrange()
  const {result} = hold()
  expect(await act(() => result.current.capturePhoto())).toBe(outcome)
  expect(result.current).toMatchObject({phase, isComplete: false})
  expect(await result.current.buildPayload()).toBeNull()
})

it.each([
  ['file:///a/IMG_1', '12', /^IMG_1\.jpg$/, '12 Main Street Dubai'],
  ['file:///a/', 'x'.repeat(250), /^checkin-\d+\.jpg$/, 'x'.repeat(200)],
])('names the photo %s and its place', async (uri, name, fileName, addressText) => {
  camera.mockResolvedValue({uri})
  geocoder.mockResolvedValue([{name, street: 'Main Street', city: '', region: 'Dubai', country: null}])
  const {result, start} = hold()
  await start('capturePhoto')
  expect(result.current.photo).toEqual({uri, fileName: expect.stringMatching(fileName), mimeType: 'image/jpeg'})
  expect(result.current.location?.addressText).toBe(addressText)
})

it('keeps what it holds through a retake, and takes only the latest search', async () => {
  const {result, start} = hold()
  await start('capturePhoto')
  camera.mockResolvedValueOnce(null)
  await start('capturePhoto')
  expect(result.current).toMatchObject({phase: 'ready', photo: PHOTO})

  const slow = later<DevicePosition | null>(position)
  await start('capturePhoto')
  expect(result.current).toMatchObject({phase: 'locating', isComplete: true, location: {latitude: 25}})
  position.mockResolvedValue(at(27))
  await start('retryLocation')
  await slow(at(26))
  expect(result.current).toMatchObject({phase: 'ready', location: {latitude: 27}})
})

it('abandons search and camera at a reset', async () => {
  const {result, start} = hold()
  const found = later<DevicePosition | null>(position)
  await start('capturePhoto')
  const taken = later<TakenPhoto | null>(camera)
  await start('capturePhoto')
  await start('reset')
  await found(at(26))
  await taken(PHOTO)
  expect(result.current).toMatchObject({phase: 'idle', photo: null, location: null})
})

it('builds the payload from what it holds by now, also after an upload without a key', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  const {result, start} = hold()
  const {buildPayload} = result.current
  await start('capturePhoto')
  control.failNext('/upload/single', {status: 200, body: {data: {}}})
  const failure = await act(() => buildPayload().catch(error => error))
  expect([failure.message, failureText(failure)]).toEqual(['upload returned no key', translate('errors.unknown')])
  await waitFor(() => expect(result.current).toMatchObject({uploading: false, isComplete: true}))

  control.failNext('/upload/single', {status: 200, body: {data: {url: 'https://files.test/a.jpg'}}})
  expect(await act(buildPayload)).toEqual({
    ...{photoOssKey: 'https://files.test/a.jpg', latitude: 25, longitude: 55, photoLatitude: 25, photoLongitude: 55},
    ...{accuracyM: 13, isMockLocation: true, capturedAt: expect.stringMatching(/\.\d{3}Z$/)},
  })
})

it('sends a restored capture with its own time, unless its place had to be found later', async () => {
  connectSampleServer()
  await signIn('layla@orvix.demo')
  const {result, start} = hold()
  const evidence = {photo: {...PHOTO, mimeType: 'image/jpeg'}, capturedAt: '2026-01-02T03:04:05.000Z'}
  const place = {latitude: 1, longitude: 2, accuracyM: 3, isMockLocation: false, addressText: null}
  await act(async () => result.current.restore({...evidence, location: place}))
  expect(await act(() => result.current.buildPayload())).toMatchObject({latitude: 1, capturedAt: evidence.capturedAt})

  const before = new Date().toISOString()
  await act(async () => result.current.restore({...evidence, location: null}))
  await start('retryLocation')
  const payload = await act(() => result.current.buildPayload())
  expect(payload?.latitude).toBe(25)
  expect(payload && payload.capturedAt >= before).toBe(true)
})
