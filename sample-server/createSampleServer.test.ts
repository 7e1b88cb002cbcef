import {createSampleServer} from './createSampleServer'
import {PASSWORD} from './people'

type Json = any // eslint-disable-line @typescript-eslint/no-explicit-any -- answers are checked by what the tests expect of them

/** A caller of a fresh server whose clock the test moves. */
function connect() {
  const clock = {now: Date.parse('2026-03-02T08:00:00Z')}
  const server = createSampleServer({now: () => clock.now})
  const call = async (method: string, path: string, {body, token, language = 'en'}: Json = {}) => {
    const headers = {'Accept-Language': language, ...(token && {Authorization: `Bearer ${token}`})}
    const init = {method, headers, body: body && JSON.stringify(body)}
    const response = await server.fetch(new Request(`http://sample.test/api${path}`, init))
    const answer: Json = await response.json()
    return {status: response.status, message: answer.message, data: answer.data}
  }
  const signIn = async (email: string, tenant?: string) => {
    const {data} = await call('POST', '/auth/login', {body: {email, password: PASSWORD}})
    if (!data.needSelectTenant) return data
    return (await call('POST', '/auth/login', {body: {email, tenant, selectToken: data.selectToken}})).data
  }
  return {...server, clock, call, signIn}
}

describe('sessions', () => {
  it('asks a person with two workspaces to choose, and signs in to the chosen one', async () => {
    const {call, signIn} = connect()
    const {data} = await call('POST', '/auth/login', {body: {email: 'layla@orvix.demo', password: PASSWORD}})
    expect(data.tenants.map((row: Json) => row.name)).toEqual(['Marina Gulf Trading', 'Saigon Lotus Home'])
    const {user, token} = await signIn('layla@orvix.demo', 'saigon-lotus')
    expect(user.tenant.timezone).toBe('Asia/Ho_Chi_Minh')
    expect((await call('GET', '/auth/me', {token})).data).toEqual(user)
  })

  it.each([
    ['en', 'The e-mail address or the password is not correct.'],
    ['vi', 'Email hoặc mật khẩu không đúng.'],
  ])('refuses a wrong password in the language asked for: %s', async (language, message) => {
    const body = {email: 'sara@orvix.demo', password: 'guess'}
    expect(await connect().call('POST', '/auth/login', {body, language})).toMatchObject({status: 401, message})
  })

  it('lets access tokens run out, and renews them once with each refresh token', async () => {
    const {call, signIn, clock} = connect()
    const {token, refreshToken} = await signIn('sara@orvix.demo')
    clock.now += 16 * 60_000
    expect((await call('GET', '/auth/me', {token})).status).toBe(401)
    const renew = () => call('POST', '/auth/refresh', {body: {refresh_token: refreshToken}})
    const {data} = await renew()
    expect((await call('GET', '/auth/me', {token: data.access_token})).status).toBe(200)
    expect((await renew()).status).toBe(401)
  })

  it('registers a workspace with the mailed code only', async () => {
    const {call, control} = connect()
    const email = 'noor@desertbloom.example'
    const {data} = await call('POST', '/auth/register/send-code', {body: {email}})
    const form = {
      codeToken: data.codeToken,
      email,
      password: 'dates and figs 7',
      name: 'Noor',
      tenantName: 'Desert Bloom',
      timezone: 'Asia/Dubai',
      acceptTerms: true,
    }
    expect((await call('POST', '/auth/register', {body: {...form, code: '000000'}})).status).toBe(422)
    const code = control.registrationCode(email)
    const answer = await call('POST', '/auth/register', {body: {...form, code}})
    expect(answer.data.user.tenant).toMatchObject({name: 'Desert Bloom', slug: 'desert-bloom'})
    expect((await call('POST', '/auth/register/send-code', {body: {email}})).status).toBe(409)
  })
})
