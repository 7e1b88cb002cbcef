import {fetchPushToken} from '@/shell/pushes/fetchPushToken'
import {failed, passed} from './capabilityResult'

export async function checkPushNotification() {
  const result = await fetchPushToken()
  return result.ok ? passed(`${result.token.slice(0, 28)}…`) : failed(result.message)
}
