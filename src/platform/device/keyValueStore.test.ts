import * as SecureStore from 'expo-secure-store'
import {keyValueStore} from './keyValueStore'

jest.unmock('./keyValueStore')
jest.mock('expo-secure-store', () => ({getItemAsync: jest.fn(), setItemAsync: jest.fn(), deleteItemAsync: jest.fn()}))
const read = jest.mocked(SecureStore.getItemAsync)

it('asks the phone once, and knows what was written while it was asked', async () => {
  let answer = (_: string | null) => {}
  read.mockImplementationOnce(() => new Promise(resolve => (answer = resolve)))
  const early = keyValueStore.get('token')
  await keyValueStore.set('token', 'new')
  answer('old')
  expect([await early, await keyValueStore.get('token')]).toEqual(['new', 'new'])
  // Behind the look-up of an address the phone may take a minute to write.
  jest.mocked(SecureStore.deleteItemAsync).mockReturnValueOnce(new Promise(() => {}))
  await keyValueStore.delete('token')
  expect(await keyValueStore.get('token')).toBeNull()
  expect(read).toHaveBeenCalledTimes(1)
})

it('does not take for written or read what the phone has refused', async () => {
  read.mockRejectedValueOnce(new Error('Could not decrypt')).mockResolvedValueOnce('blue')
  await expect(keyValueStore.get('colour')).rejects.toThrow('decrypt')
  jest.mocked(SecureStore.setItemAsync).mockRejectedValueOnce(new Error('Full'))
  await expect(keyValueStore.set('colour', 'red')).rejects.toThrow('Full')
  expect(await keyValueStore.get('colour')).toBe('blue')
})
