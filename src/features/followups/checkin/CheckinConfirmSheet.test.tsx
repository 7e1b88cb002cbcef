import {drawSheet, tap} from '../../../../test/drawSheet'
import {screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {takePhoto} from '@/platform/files/camera'
import {currentPosition, placesAt} from '@/platform/device/position'
import {CheckinConfirmSheet} from './CheckinConfirmSheet'
import {FieldCheckinBlock} from './FieldCheckinBlock'
import {useFieldCheckin} from './useFieldCheckin'

jest.mock('@/platform/files/camera')
jest.mock('@/platform/device/position')

function open() {
  const owner = {onClose: jest.fn(), onSuccess: jest.fn()}
  drawSheet(<CheckinConfirmSheet visible entityType="customers" entityId="c10026" {...owner} />)
  return owner
}

const untilToast = (message: string) => waitFor(() => expect(useToastStore.getState().message).toBe(message))

it('says so and closes when the camera is refused', async () => {
  jest.mocked(takePhoto).mockRejectedValue(new Error())
  const {onClose} = open()
  await untilToast('Camera permission is required for check-in')
  expect(onClose).toHaveBeenCalledTimes(1)
})

it('says in a form’s block that the camera was refused', async () => {
  jest.mocked(takePhoto).mockRejectedValue(new Error())
  const Block = () => <FieldCheckinBlock checkin={useFieldCheckin()} />
  drawSheet(<Block />)
  await tap('button', 'Take Photo')
  await screen.findByText('Camera permission is required for check-in')
})

it('sends a feigned position with a warning, outlasts both failures, and reports check-in and address', async () => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  jest.mocked(takePhoto).mockReset().mockResolvedValue({uri: 'data:image/jpeg;base64,AAAA'})
  jest.mocked(currentPosition).mockResolvedValue({latitude: 25.0772, longitude: 55.1394, accuracy: null, mocked: true, timestamp: 0})
  jest.mocked(placesAt).mockResolvedValue([])
  const {onClose, onSuccess} = open()
  await screen.findByText(/^Possible mock location/)

  control.failNext('POST /checkins', {status: 422, body: {message: 'Not just now.'}})
  await tap('button', 'Confirm check-in')
  await untilToast('Not just now.')
  await tap('button', 'Confirm check-in')
  await screen.findByText(/^1 Marina Walk/)
  expect(onSuccess).toHaveBeenCalledTimes(1)

  control.failNext('POST /checkins/*')
  await tap('button', 'Set as Address')
  await untilToast('Failed to set address, please try again')
  expect(screen.getByText('Failed to set address, please try again')).toBeTruthy()
  expect(onClose).not.toHaveBeenCalled()
  await tap('button', 'Set as Address')
  await waitFor(() => expect(onClose).toHaveBeenCalledTimes(1))
  expect(onSuccess).toHaveBeenCalledTimes(2)
  expect(takePhoto).toHaveBeenCalledTimes(1)
})
