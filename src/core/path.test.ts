import {path} from '@/core/path'

it.each([
  ['L-7', '/leads/L-7/transfer'],
  ['a/b?c#d', '/leads/a%2Fb%3Fc%23d/transfer'],
  [42, '/leads/42/transfer'],
])('puts the id %p into the address as one segment', (id, address) => {
  expect(path`/leads/${id}/transfer`).toBe(address)
})

it.each(['', '.', '..', undefined as unknown as string])('refuses %p, which would lead elsewhere', id => {
  expect(() => path`/leads/${id}`).toThrow('no id')
})
