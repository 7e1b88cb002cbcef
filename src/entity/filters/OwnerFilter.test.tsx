import {drawSheet, tap} from '../../../test/drawSheet'
import {fireEvent, screen} from '@testing-library/react-native'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {OwnerFilter} from './OwnerFilter'

let control: ReturnType<typeof connectSampleServer>['control']

beforeEach(async () => {
  control = connectSampleServer().control
  await signIn('sara@orvix.demo')
})

it('names the chosen owner before its list was opened, and loads the owners once', async () => {
  const onChange = jest.fn()
  drawSheet(<OwnerFilter value="u-priya" onChange={onChange} />)
  expect(screen.queryByText('All')).toBeNull()
  await tap('button', 'Owner: Priya Nair')
  fireEvent.changeText(screen.getByPlaceholderText('Owner'), ' KHAL')
  expect(screen.getAllByRole('radio')).toHaveLength(2)
  await tap('radio', 'Khalid Al Suwaidi')
  await tap('button', 'Owner: Priya Nair')
  await tap('radio', 'All')
  expect(onChange.mock.calls).toEqual([['u-khalid'], [undefined]])
  expect(control.requests('/users/owners')).toHaveLength(1)
})

it('asks nothing before it is opened, and again after a failure', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  const loadOptions = jest.fn().mockRejectedValueOnce(new Error('No network')).mockResolvedValue([{id: 'u1'}])
  drawSheet(<OwnerFilter variant="icon" value="u1" onChange={jest.fn()} loadOptions={loadOptions} />)
  expect(loadOptions).not.toHaveBeenCalled()
  await tap('button', 'Owner')
  await tap('radio', 'All')
  await tap('button', 'Owner')
  expect(await screen.findByRole('radio', {name: 'Unnamed customer'})).toBeChecked()
  expect(loadOptions).toHaveBeenCalledTimes(2)
  warn.mockRestore()
})
