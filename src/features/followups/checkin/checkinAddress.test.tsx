import {drawSheet, tap, untilGone} from '../../../../test/drawSheet'
import {act, screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {translate} from '@/core/language/i18n'
import {ConfirmSheetHost} from '@/design/root/ConfirmSheetHost'
import {showConfirm, useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {promptSetCheckinAddressIfMissing} from './promptSetCheckinAddressIfMissing'
import {SetAddressFromCheckinButton} from './SetAddressFromCheckinButton'

let control: ReturnType<typeof connectSampleServer>['control']

beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('layla@orvix.demo')
  useConfirmSheetStore.getState().dismiss()
})

it.each([[null], [{id: 'k1'}], [{addressMissing: true}]])('asks nothing about %j', checkin => {
  const done = jest.fn()
  promptSetCheckinAddressIfMissing(checkin, translate, go => go(), done)
  expect(done).toHaveBeenCalledTimes(1)
  expect(useConfirmSheetStore.getState().state.kind).toBe('idle')
})

const anotherQuestion = () => act(async () => showConfirm({title: 'Other', confirmText: 'Yes', onConfirm() {}}))

it.each([
  ['accepted', 'k7901', () => tap('button', 'Set as Address'), "Check-in point set as the customer's address"],
  ['refused by the server', 'gone', () => tap('button', 'Set as Address'), 'Failed to set address, please try again'],
  ['declined', 'k7901', () => tap('button', 'Cancel'), undefined],
  ['pushed aside', 'k7901', anotherQuestion, undefined],
])('goes on once when the offer is %s', async (_, id, answer, toast) => {
  const {shown} = useToastStore.getState()
  const toastsWhenDone: unknown[] = []
  promptSetCheckinAddressIfMissing({id, addressMissing: true}, translate, go => go(), () => {
    const now = useToastStore.getState()
    toastsWhenDone.push(now.shown === shown ? undefined : now.message)
  })
  drawSheet(<ConfirmSheetHost />)
  await answer()
  await waitFor(() => expect(toastsWhenDone).toHaveLength(1))
  await anotherQuestion()
  expect(toastsWhenDone).toEqual([toast])
})

it('offers the first check-in at this record that has a place, until that is the address', async () => {
  const here = {entityType: 'customers', entityId: 'c10159'}
  const records = [
    {id: 'k1', ...here, entityType: 'leads', addressText: 'Elsewhere'},
    {id: 'k2', ...here, latitude: null, longitude: null},
    {id: 'k7901', ...here, latitude: '25.204849', longitude: 55.270783},
  ]
  control.failNext('/checkins/mine', {status: 200, body: {data: {records}}})
  const onAddressSet = jest.fn()
  drawSheet(
    <>
      <SetAddressFromCheckinButton entityType="customers" entityId="c10159" addressEmpty onAddressSet={onAddressSet} />
      <ConfirmSheetHost />
    </>,
  )
  await screen.findByText('25.20485, 55.27078')
  await tap('button', 'Set as Address')
  await tap('button', 'Confirm')
  await untilGone('Set as Address')
  expect(onAddressSet).toHaveBeenCalledTimes(1)
  expect(control.requests('POST /checkins/k7901/set-customer-address')).toMatchObject([{body: ''}])
})
