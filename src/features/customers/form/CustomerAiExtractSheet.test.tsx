import {fireEvent, screen, waitFor} from '@testing-library/react-native'
import {drawSheet} from '../../../../test/drawSheet'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {CustomerAiExtractSheet} from './CustomerAiExtractSheet'

const CALL = 'POST /ai/customers/extract'
const FIELDS: FieldConfig[] = [
  {key: 'name', type: 'text', label: {en: 'Name'}, isBuiltin: true},
  {key: 'country', type: 'country', label: {en: 'Country'}},
]
const onClose = jest.fn()
const onApply = jest.fn()
let control: ReturnType<typeof connectSampleServer>['control']

const sheet = (visible: boolean) => (
  <CustomerAiExtractSheet
    {...{visible, onClose, onApply}}
    fieldConfigs={FIELDS}
    existingData={{name: 'Old', rooms: 0, note: '', tags: [], region: null}}
  />
)
const box = () => screen.getByPlaceholderText(/Sarah Khan/)
const press = (text: string) => fireEvent.press(screen.getByText(text))

function extract(text = ' Some text ') {
  fireEvent.changeText(box(), text)
  press('Start Extraction')
}

beforeEach(async () => {
  jest.clearAllMocks()
  control = connectSampleServer().control
  await signIn('layla@orvix.demo')
  drawSheet(sheet(true))
})

it('keeps 2000 characters, and opens empty again', () => {
  fireEvent.changeText(box(), 'x'.repeat(2500))
  expect(screen.getByText(/2000 \/ 2000/)).toBeTruthy()
  screen.rerender(sheet(false))
  screen.rerender(sheet(true))
  expect(box().props.value).toBe('')
})

it('shows values as words, and a conflict wins once it is ticked', async () => {
  const country = {country: 'AE', countryLabel: 'Emirates'}
  const data = {extracted: {name: 'A', country}, conflicts: [{key: 'name', oldValue: 'Old', newValue: 'B'}]}
  control.failNext(CALL, {status: 200, body: {code: 0, data}})
  extract()
  await screen.findByText('Apply 2 item(s)')
  expect(screen.getByText('Emirates')).toBeTruthy()
  press('Use new value')
  press('Apply 3 item(s)')
  expect(onApply.mock.calls).toEqual([[{name: 'B', country}]])
  expect(useToastStore.getState().message).toBe('Applied 2 field(s)')
  expect(JSON.parse(control.requests(CALL)[0]?.body ?? '')).toEqual({text: 'Some text', existingData: {name: 'Old', rooms: 0}})
})

it('tells what the server could not use, and keeps the text for another try', async () => {
  const text = 'Sarah Khan, hello\nRooms: many\nRegion: Deira'
  extract(text)
  await screen.findByText('Field conflicts (please confirm) (1)')
  for (const hint of ['Raw: many', 'Please fill manually']) expect(screen.getByText(hint)).toBeTruthy()
  press('Apply 0 item(s)')
  expect(onApply).not.toHaveBeenCalled()
  press('Re-extract')
  expect(box().props.value).toBe(text)
})

it.each([
  [503, 'AI service unavailable', 'info', 1],
  [403, 'AI extraction has been disabled by admin', 'error', 0],
])('status %i says "%s"', async (status, message, kind, closings) => {
  control.failNext(CALL, {status})
  extract()
  await waitFor(() => expect(useToastStore.getState()).toMatchObject({message, kind}))
  expect(onClose).toHaveBeenCalledTimes(closings)
})
