import {act, renderHook} from '@testing-library/react-native'
import {secureStorage} from '@/core/device/secureStorage'
import {useAuthStore} from '@/core/identity/authStore'
import {useLeadScope, useRememberedScope} from './useLeadScope'

const reach = (dataRange: number) =>
  useAuthStore.setState({user: {id: 'u1', name: 'Layla', email: '', role: {id: 'r1', dataRange}}})

function open(dataRange: number) {
  useRememberedScope.setState({scope: undefined})
  reach(dataRange)
  return renderHook(useLeadScope).result
}

test.each([
  ['publicSea', 0, 'publicSea'],
  ['assigned', 1, 'assigned'],
  ['assigned', 0, 'my'],
  ['everything', 1, 'my'],
])('a stored "%s" with the reach %i opens %s', async (stored, dataRange, scope) => {
  await secureStorage.setLeadListScope(stored)
  const result = open(dataRange)
  await act(async () => {})
  expect(result.current.scope).toBe(scope)
})

test("a link's scope wins over the stored one and stores nothing; a shrunken reach does", async () => {
  await secureStorage.setLeadListScope('publicSea')
  const result = open(1)
  await act(async () => result.current.showScope('my'))
  expect([result.current.scope, await secureStorage.getLeadListScope()]).toEqual(['my', 'publicSea'])

  await act(async () => result.current.chooseScope('assigned'))
  await act(async () => reach(0))
  expect([result.current.scope, await secureStorage.getLeadListScope()]).toEqual(['my', 'my'])
})
