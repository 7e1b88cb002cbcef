import {act, renderHook, waitFor} from '@testing-library/react-native'
import {useAuthStore} from '@/core/authStore'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {useMyTenants} from './useMyTenants'

// The hook stands alone here: being mounted is its visit.
jest.mock('expo-router', () => ({useFocusEffect: jest.requireActual('react').useEffect}))

test('the list outlives a switch of the workspace, what is current does not', async () => {
  const server = connectSampleServer()
  await signIn('layla@orvix.demo', 'marina-gulf')
  const {result} = renderHook(useMyTenants)
  await waitFor(() => expect(result.current).toMatchObject({currentTenantId: 'ws-marina', hasMultiple: true}))

  await act(() => useAuthStore.getState().switchTenant('saigon-lotus'))
  expect(result.current).toMatchObject({currentTenantId: 'ws-lotus', hasMultiple: true})
  expect(server.control.requests('/auth/my-tenants')).toHaveLength(1)
})

test('the workspaces of the last person do not reach the next one', async () => {
  const server = connectSampleServer()
  await signIn('layla@orvix.demo')
  server.control.hold('/auth/my-tenants')
  const {result} = renderHook(useMyTenants)
  await act(() => useAuthStore.getState().logout())
  await act(() => signIn('sara@orvix.demo'))
  await act(async () => server.control.release('/auth/my-tenants'))
  await waitFor(() => expect(result.current.tenants).toHaveLength(1))
  expect(result.current).toMatchObject({currentTenantId: 'ws-marina', hasMultiple: false})
})
