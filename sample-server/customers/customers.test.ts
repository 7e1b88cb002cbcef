import {connect, type Json} from '../testCaller'

it.each([
  ['sales see their own', 'layla@orvix.demo', {my: 420, all: 420, pool: 25}],
  ['a manager sees the team', 'wei@orvix.demo', {my: 18, all: 484, pool: 25}],
  ['an administrator sees the workspace', 'sara@orvix.demo', {my: 0, all: 552, pool: 25}],
  ['another workspace has its own', 'minh@orvix.demo', {my: 34, all: 34, pool: 8}],
])('%s', async (_, email, totals) => {
  const call = await connect().as(email)
  const total = async (path: string) => (await call('GET', path)).data.total
  expect({
    my: await total('/customers?scope=my'),
    all: await total('/customers'),
    pool: await total('/customers/public-sea'),
  }).toEqual(totals)
})

it('shows every customer once over all pages, in the order asked for', async () => {
  const call = await connect().as('layla@orvix.demo')
  const rows: Json[] = []
  for (let page = 1; page <= 21; page++) {
    const {data} = await call('GET', `/customers?scope=my&sort=aiScore&order=desc&page=${page}&pageSize=20`)
    rows.push(...data.records)
  }
  expect(new Set(rows.map(row => row.id)).size).toBe(420)
  const scores = rows.map(row => row.aiScore ?? -1)
  expect(scores).toEqual([...scores].sort((a, b) => b - a))
})

it.each([
  ['+971 56 555 0001', 'c10001'],
  ['0565550001', 'c10001'],
  ['kh-00001', 'c10001'],
  ['vo van nam', 'c10003'],
  ['سيف صالح', 'c10019'],
])('searching "%s" finds %s', async (keyword, id) => {
  const call = await connect().as('layla@orvix.demo')
  const {data} = await call('GET', `/customers?scope=my&pageSize=100&keyword=${encodeURIComponent(keyword)}`)
  expect(data.records.map((row: Json) => row.id)).toContain(id)
})

it.each([
  ['a trainee may not change a customer', 'minh@orvix.demo', 'PUT', '/customers/c10578', 403],
  ["a colleague's customer cannot be opened", 'fatima@orvix.demo', 'GET', '/customers/c10001', 404],
  ['nor can one of another workspace', 'omar@orvix.demo', 'GET', '/customers/c10001', 404],
])('%s', async (_, email, method, path, status) => {
  const call = await connect().as(email)
  expect((await call(method, path, method === 'GET' ? undefined : {})).status).toBe(status)
})

it('counts to a department of the pool those below it', async () => {
  const call = await connect().as('layla@orvix.demo')
  const total = async (id: string) => (await call('GET', `/customers/public-sea?publicSeaDeptId=dept-${id}`)).data.total
  const [sales, showroom, projects] = await Promise.all(['sales', 'showroom', 'projects'].map(total))
  expect([sales, showroom + projects]).toEqual([25, 25])
  expect(showroom).toBeLessThan(25)
})

it('refuses a change that was made from an old version', async () => {
  const call = await connect().as('layla@orvix.demo')
  const {metadata, version} = (await call('GET', '/customers/c10001')).data
  const save = () => call('PUT', '/customers/c10001', {metadata: {...metadata, name: 'Amna'}, version})
  expect((await save()).data.metadata.name).toBe('Amna')
  expect((await save()).status).toBe(409)
})

it('lets a customer of the pool be claimed once', async () => {
  const {as} = connect()
  const [layla, fatima] = [await as('layla@orvix.demo'), await as('fatima@orvix.demo')]
  const {id} = (await layla('GET', '/customers/public-sea')).data.records[0]
  expect((await layla('POST', `/customers/public-sea/claim/${id}`)).data.owner.name).toBe('Layla Haddad')
  expect((await fatima('POST', `/customers/public-sea/claim/${id}`)).status).toBe(409)
  expect((await layla('GET', '/customers/public-sea')).data.total).toBe(24)
})

it.each([
  ['to a colleague who has left', 'layla@orvix.demo', 'u-tariq', 422],
  ['of a customer out of reach', 'khalid@orvix.demo', 'u-priya', 404],
])('refuses a transfer %s', async (_, email, toUserId, status) => {
  const call = await connect().as(email)
  expect((await call('POST', '/customers/batch-transfer', {ids: ['c10001'], toUserId})).status).toBe(status)
})
