import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {resolveMapRegion} from './resolveMapRegion'

const NOWHERE = {country: null, provinceName: null, cityName: null, districtName: null, streetText: null}

let server: ReturnType<typeof connectSampleServer>
beforeEach(async () => {
  server = connectSampleServer()
  await signIn('layla@orvix.demo')
})

async function codesOf(country: string | null, provinceName: string | null, cityName: string | null) {
  const {region} = await resolveMapRegion({...NOWHERE, country, provinceName, cityName})
  return [region.country, region.province, region.city]
}

it.each([
  [' ae ', 'ABUDHABI', 'العين', ['AE', 'abu-dhabi', 'al-ain'], 3],
  ['CN', '广东省', 'Guang', ['CN', 'guangdong', 'guangzhou'], 3],
  ['AE', 'Dubai', null, ['AE', 'dubai', ''], 2],
  ['AE', 'Atlantis', 'Deira', ['AE', '', ''], 2],
  ['AE', null, 'Deira', ['AE', '', ''], 1],
  ['XX', 'Dubai', 'Deira', ['', '', ''], 1],
  [null, 'Dubai', 'Deira', ['', '', ''], 0],
])('resolves %p, %p, %p', async (country, province, city, codes, calls) => {
  expect(await codesOf(country, province, city)).toEqual(codes)
  expect(server.control.requests('/field-config/address/*')).toHaveLength(calls)
})

it('prefers an equal name to an earlier one that holds it', async () => {
  const data = [{value: 'new', label: {en: 'New Dubai', zh: ''}}, {value: 'old', label: 'Dubai'}]
  server.control.failNext('/field-config/address/provinces/AE', {status: 200, body: {code: 0, data}})
  expect(await codesOf('AE', 'Dubai', null)).toEqual(['AE', 'old', ''])
})

it('leaves a level that fails empty, with those below it', async () => {
  server.control.failNext('/field-config/address/provinces/AE')
  expect(await codesOf('AE', 'Dubai', 'Deira')).toEqual(['AE', '', ''])
})

it('waits for no level that hangs', async () => {
  server.control.hold('/field-config/address/provinces/AE')
  jest.useFakeTimers()
  const codes = codesOf('AE', 'Dubai', 'Deira')
  await jest.advanceTimersByTimeAsync(20_000)
  jest.useRealTimers()
  expect(await codes).toEqual(['AE', '', ''])
})

it.each([
  [' 7 Marina Walk ', 'Marsa', '7 Marina Walk, Marsa'],
  ['Al Wasl', 'alwasl', 'Al Wasl'],
  [null, 'Marsa', 'Marsa'],
  [null, ' ', ''],
])('makes the address of %p in %p', async (streetText, districtName, address) => {
  expect((await resolveMapRegion({...NOWHERE, streetText, districtName})).detailAddress).toBe(address)
})
