import {drawSheet, tap} from '../../../../test/drawSheet'
import {screen, waitFor} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {WaTransferSheet} from './WaTransferSheet'

it.each([
  ['layla', 'whatsapp', 'wa-plain'],
  ['layla', 'social', 'social-own'],
  ['sara', 'comment', 'thread-closed'],
] as const)('what %s transfers of %s is done at the next tap when the answer was lost', async (name, source, id) => {
  const {control} = connectSampleServer()
  await signIn(`${name}@orvix.demo`)
  control.failNext('POST *', {status: 504, done: true})
  const onSuccess = jest.fn()
  drawSheet(<WaTransferSheet visible conversationId={id} source={source} onClose={jest.fn()} onSuccess={onSuccess} />)
  await tap('radio', 'Priya Nair')
  await tap('button', 'Confirm transfer')
  await screen.findByText(/^Server error/)
  await tap('button', 'Confirm transfer')
  await waitFor(() => expect(onSuccess).toHaveBeenCalledWith('u-priya'))
  expect(control.requests('POST *').filter(({path}) => path.endsWith('/transfer'))).toHaveLength(1)
})
