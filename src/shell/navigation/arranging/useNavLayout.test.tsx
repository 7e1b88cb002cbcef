import {act, renderHook, waitFor} from '@testing-library/react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {connectSampleServer, signIn} from '../../../../test/sampleClient'
import {saveNavPreference} from './navPreferenceService'
import {useNavLayout} from './useNavLayout'

const PATH = '/user-preferences/nav-layout'

test('a switch of the workspace during a load brings the bar of the new one', async () => {
  const server = connectSampleServer()
  await signIn('layla@orvix.demo', 'saigon-lotus')
  await saveNavPreference({tabSlots: ['quotes', 'leads'], homeShortcuts: []})
  await signIn('layla@orvix.demo', 'marina-gulf')

  server.control.hold(`GET ${PATH}`)
  const {result} = renderHook(useNavLayout)
  await waitFor(() => expect(result.current.loading).toBe(true))
  await act(() => useAuthStore.getState().switchTenant('saigon-lotus'))
  await act(async () => server.control.release(`GET ${PATH}`))
  await waitFor(() => expect(result.current.tabSlots.map(({key}) => key)).toEqual(['quotes', 'leads']))
})
