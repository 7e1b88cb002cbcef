import {drawSheet, tap} from '../../../test/drawSheet'
import {screen} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {RegionFilter} from './RegionFilter'

it('names the chosen places, and shows the codes that the server does not list', async () => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  drawSheet(<RegionFilter value={[['AE', 'dubai', 'deira'], ['XX', 'dubai']]} onChange={jest.fn()} />)
  await screen.findByText('United Arab Emirates / Dubai / Deira')
  expect(screen.getByText('XX / dubai')).toBeOnTheScreen()
  expect(control.requests('/field-config/address/countries')).toHaveLength(1)
})

it.each([
  ['a name picks', ['Emirates'], [['AE']]],
  ['an arrow goes deeper', ['More: Emirates', 'More: Dubai', 'Deira'], [['AE', 'dubai', 'deira']]],
  ['a level is picked', ['More: Emirates', 'More: Dubai', 'Select at this level'], [['AE', 'dubai']]],
  ['a crumb leads back', ['More: Emirates', 'More: Dubai', 'Emirates', 'Sharjah'], [['AE', 'sharjah']]],
  ['a place is taken once', ['More: Emirates', 'Ajman'], []],
])('%s', async (_, taps, added) => {
  const {control} = connectSampleServer()
  await signIn('sara@orvix.demo')
  const onlyEmirates = () =>
    control.failNext('/field-config/address/countries', {status: 200, body: {data: [{value: 'AE', label: {en: 'Emirates'}}]}})
  const onChange = jest.fn()
  onlyEmirates()
  drawSheet(<RegionFilter value={[['AE', 'ajman']]} onChange={onChange} />)
  await screen.findByText('Emirates / Ajman')
  onlyEmirates()
  await tap('button', 'Add another region')
  for (const name of taps) await tap('button', name)
  expect(onChange.mock.calls).toEqual(added.map(path => [[['AE', 'ajman'], path]]))
})
