import {createSampleServer} from './createSampleServer'
import {PASSWORD} from './people'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the tests say themselves what they expect of an answer
export type Json = any

interface CallOptions {
  body?: unknown
  token?: string
  headers?: Record<string, string>
}

/** A caller of a fresh server whose clock the test moves. */
export function connect() {
  const clock = {now: Date.parse('2026-03-02T08:00:00Z')}
  const server = createSampleServer({now: () => clock.now})

  const call = async (method: string, path: string, {body, token, headers}: CallOptions = {}) => {
    const init = {
      method,
      headers: {...headers, ...(token && {Authorization: `Bearer ${token}`})},
      body: body === undefined ? undefined : JSON.stringify(body),
    }
    const response = await server.fetch(new Request(`http://sample.test/api${path}`, init))
    const answer: Json = await response.json()
    return {status: response.status, message: answer.message, data: answer.data}
  }

  /** Of several workspaces the first, unless one is named. */
  const signIn = async (email: string, tenant?: string): Promise<Json> => {
    const {data} = await call('POST', '/auth/login', {body: {email, password: PASSWORD}})
    if (!data.needSelectTenant) return data
    const body = {email, tenant: tenant ?? data.tenants[0].slug, selectToken: data.selectToken}
    return (await call('POST', '/auth/login', {body})).data
  }

  /** Calls as this person. */
  const as = async (email: string, tenant?: string) => {
    const {token} = await signIn(email, tenant)
    return (method: string, path: string, body?: unknown, headers?: Record<string, string>) =>
      call(method, path, {body, token, headers})
  }

  return {...server, clock, call, signIn, as}
}
