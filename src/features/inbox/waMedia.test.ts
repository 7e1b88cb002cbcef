import {resolveWaOutboundMsgType, waMediaOverLimit, waMediaStorageKey} from './waMedia'

test.each([
  ['IMAGE/PNG', 5242880, null],
  ['image/png', 5242881, 5242880],
  ['audio/mp4', 16777217, 16777216],
  ['video/mp4', undefined, null],
  ['application/pdf', 16777217, null],
  [undefined, 104857601, 104857600],
])('a file of type %p and size %p is over the limit %p', (mimeType, size, limit) => {
  expect(waMediaOverLimit(resolveWaOutboundMsgType(mimeType), size)).toBe(limit)
})

test.each([
  [' crm/a.png ', 'crm/a.png'],
  ['local/a.png', 'local/a.png'],
  ['/uploads/2026/a.png', 'local/2026/a.png'],
  ['/uploads/', null],
  ['/uploads/../secret', null],
  ['https://files.store.example/dev-crm/a%20b.png?expires=1', 'dev-crm/a b.png'],
  ['https://files.store.example/other/a.png', null],
  ['https://store.example/crm/a.png', null],
  ['https://files.store.example.evil.test/crm/a.png', null],
  ['https://evil.test/files.store.example/crm/a.png', null],
  ['file:///crm/a.png', null],
  [undefined, null],
])('the storage key of %p is %p', (address, key) => {
  expect(waMediaStorageKey(address, 'store.example')).toBe(key)
})

test('without a storage domain no host is ours', () => {
  expect(waMediaStorageKey('https://files.store.example./crm/a.png', '')).toBeNull()
})

test('an address that cannot be decoded has no key', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  expect(waMediaStorageKey('https://files.store.example/crm/%E0', 'store.example')).toBeNull()
  expect(warn).toHaveBeenCalledTimes(1)
})
