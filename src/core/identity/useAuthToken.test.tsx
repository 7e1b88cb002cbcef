import {renderHook, waitFor} from '@testing-library/react-native'

import {secureStorage} from '@/core/device/secureStorage'
import {useAuthToken} from '@/core/identity/useAuthToken'

it('gives a component the access token as it was when the component appeared', async () => {
  await secureStorage.setAccessToken('first')
  const {result, rerender} = renderHook(useAuthToken)
  expect(result.current).toBeNull()
  await waitFor(() => expect(result.current).toBe('first'))
  await secureStorage.setAccessToken('second')
  rerender({})
  expect(result.current).toBe('first')
})
