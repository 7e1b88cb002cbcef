import {PASSWORD} from './people'
import {connect, type Json} from './testCaller'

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
    const options = {body: {email: 'sara@orvix.demo', password: 'guess'}, headers: {'Accept-Language': language}}
    expect(await connect().call('POST', '/auth/login', options)).toMatchObject({status: 401, message})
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
    const register = (code: string | null) => call('POST', '/auth/register', {body: {...form, code}})
    expect((await register('000000')).status).toBe(422)
    const answer = await register(control.registrationCode(email))
    expect(answer.data.user.tenant).toMatchObject({name: 'Desert Bloom', slug: 'desert-bloom'})
    expect((await call('POST', '/auth/register/send-code', {body: {email}})).status).toBe(409)
  })
})

it('names the missing fields in the language asked for', async () => {
  const call = await connect().as('layla@orvix.demo')
  const {message} = await call('POST', '/customers', {metadata: {}}, {'Accept-Language': 'ar'})
  expect(message).toBe('املأ الحقول التالية: الاسم، الهاتف')
})

describe('test handles', () => {
  it('fail as many calls as told, with or without carrying them out', async () => {
    const {as, control} = connect()
    const call = await as('fatima@orvix.demo')
    control.failNext('GET /auth/me', {status: 503}, 2)
    const statuses = []
    for (let i = 0; i < 3; i++) statuses.push((await call('GET', '/auth/me')).status)
    expect(statuses).toEqual([503, 503, 200])

    control.failNext('PUT /users/me', {drop: true, done: true})
    await expect(call('PUT', '/users/me', {name: 'Fatima Z.'})).rejects.toThrow('fetch failed')
    expect((await call('GET', '/auth/me')).data.name).toBe('Fatima Z.')
  })

  it('hold the answer of a call until it is released', async () => {
    const {as, control} = connect()
    const call = await as('fatima@orvix.demo')
    control.hold('/auth/me')
    let answered = false
    const answer = call('GET', '/auth/me').finally(() => (answered = true))
    await call('GET', '/auth/my-tenants')
    expect(answered).toBe(false)
    control.release('/auth/me')
    expect((await answer).status).toBe(200)
  })
})

it('carries out a call with an idempotency key only once', async () => {
  const call = await connect().as('layla@orvix.demo')
  const customer = {metadata: {name: 'Noor Saleh', phone: '+971505558888'}}
  const create = () => call('POST', '/customers', customer, {'Idempotency-Key': 'k1'})
  const [first, second] = [await create(), await create()]
  expect(second.data.id).toBe(first.data.id)
  expect((await call('GET', '/customers?scope=my')).data.total).toBe(421)
})

it('tells a call that it does not know from a record that it does not find', async () => {
  const {call, signIn, control} = connect()
  const {token} = await signIn('sara@orvix.demo')
  for (const path of ['/leads/l0/v2', '/leads/l2001/nothing']) expect((await call('GET', path, {token})).status).toBe(404)
  expect(control.unknownCalls()).toEqual(['GET /api/leads/l2001/nothing'])
})
