import {useAuthStore} from '@/core/identity/authStore'
import {setTransport} from '@/core/http/httpTransport'
import {createSampleServer, type SampleServer, type SampleServerOptions} from '../sample-server/createSampleServer'
import {PASSWORD} from '../sample-server/people'

/** A fresh sample server that answers the app's own HTTP client, without a network between them. */
export function connectSampleServer(options?: SampleServerOptions): SampleServer {
  const server = createSampleServer(options)
  setTransport(request => Promise.race([server.fetch(request), abortOf(request.signal)]))
  return server
}

/** Signs one of the sample people in; of several workspaces into the first, unless another is named by its slug. */
export async function signIn(email: string, workspace?: string): Promise<void> {
  const {login, selectTenant} = useAuthStore.getState()
  const outcome = await login(email, PASSWORD)
  if (outcome.kind === 'needSelectTenant') {
    await selectTenant(email, workspace ?? outcome.tenants[0]?.slug ?? '', outcome.selectToken)
  }
}

/** Time-outs and cancelled calls end a request at once, as they would on a real connection. */
const abortOf = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(signal.reason), {once: true}))

/** Waits until the server has got this call so many times. */
export async function untilAsked(control: SampleServer['control'], call: string, times = 1) {
  do await new Promise(resolve => setTimeout(resolve, 5))
  while (control.requests(call).length < times)
}
