import {renderHook} from '@testing-library/react-native'
import {useAuthStore} from './authStore'
import {useEntityPermissions} from './useEntityPermissions'

it.each<[Record<string, string[]>, string[]]>([
  [{quotes: ['create', 'delete'], orders: ['update']}, ['canCreate', 'canDelete']],
  [{quotes: ['update']}, ['canUpdate', 'canEditTags']],
  [{tags: ['admin']}, ['canEditTags']],
])('of quotes, the rights %j allow %j', (operations, allowed) => {
  useAuthStore.setState({user: {id: 'u-1', name: 'Sara', email: 'sara@orvix.demo', role: {permissions: {operations}}}})
  const {result} = renderHook(() => useEntityPermissions('quotes'))
  expect(Object.entries(result.current).flatMap(([name, may]) => (may ? [name] : []))).toEqual(allowed)
})
