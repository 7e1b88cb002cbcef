import {act, renderHook, waitFor} from '@testing-library/react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {connectSampleServer, signIn, untilAsked} from '../../../../test/sampleClient'
import {useMyTenants} from './useMyTenants'
import {useMyTenantsStore} from './useMyTenantsStore'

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
  useMyTenantsStore.setState({entry: null})
  const letGo = server.control.holdNext('/auth/my-tenants')
  const late = useMyTenantsStore.getState().load()
  await untilAsked(server.control, '/auth/my-tenants')
  await useAuthStore.getState().logout()
  await signIn('sara@orvix.demo')
  await useMyTenantsStore.getState().load()
  letGo()
  await late
  const {result} = renderHook(useMyTenants)
  expect(result.current).toMatchObject({tenants: [{slug: 'marina-gulf'}], hasMultiple: false})
})
