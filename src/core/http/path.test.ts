import {path, pathTo} from './path'

it.each([
  ['L-7', 'L-7'],
  ['a/b?c#d', 'a%2Fb%3Fc%23d'],
  ['%2e%2e', '%252e%252e'],
  [42, '42'],
])('puts the id %p into the address as one segment', (id, segment) => {
  expect(path`/leads/${id}/transfer`).toBe(`/leads/${segment}/transfer`)
  expect(pathTo('/leads', id)).toBe(`/leads/${segment}`)
})

it.each(['', '.', '..', '\uD800', undefined as unknown as string])('refuses %j, which would lead elsewhere', id => {
  expect(() => path`/leads/${id}`).toThrow('no id')
  expect(pathTo('/leads', id)).toBeNull()
})
