import {act, renderHook, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {useRegionPick} from './useRegionPick'

const NAMES = {provinceName: 'Atlantis', cityName: null, districtName: null, streetText: null}
const PICK = {lat: 1, lng: 2, address: 'The whole address', country: 'AE', ...NAMES}

async function drawForm() {
  connectSampleServer()
  await signIn('layla@orvix.demo')
  const place = jest.fn()
  const form = renderHook((visible: boolean) => useRegionPick({visible, place, pointOf: () => null, valueOf: () => null}), {
    initialProps: true,
  })
  function pick(key: string) {
    act(() => form.result.current.open(key))
    act(() => form.result.current.picker.onConfirm(PICK))
  }
  return {place, form, pick}
}

it('empties the levels that are not found, and takes the whole address where there is no street', async () => {
  const {place, form, pick} = await drawForm()
  pick('region')
  expect(form.result.current).toMatchObject({resolvingKey: 'region', picker: {visible: false}})
  await waitFor(() => expect(form.result.current.resolvingKey).toBeNull())
  const region = {country: 'AE', province: '', provinceLabel: null, city: '', address: 'The whole address'}
  expect(place.mock.calls).toEqual([['region', expect.objectContaining(region), {latitude: 1, longitude: 2}]])
})

it('carries no pick into the next opening of the form', async () => {
  const {place, form, pick} = await drawForm()
  pick('before')
  form.rerender(false)
  form.rerender(true)
  expect(form.result.current.resolvingKey).toBeNull()
  pick('after')
  await waitFor(() => expect(form.result.current.resolvingKey).toBeNull())
  expect(place.mock.calls.map(([key]) => key)).toEqual(['after'])
})
