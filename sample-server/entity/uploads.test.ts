import {connect, type Json} from '../testCaller'

test('a file is given out by the token in the header, and only in its workspace', async () => {
  const server = connect()
  const [own, foreign] = await Promise.all([server.signIn('sara@orvix.demo'), server.signIn('omar@orvix.demo')])
  const signed = ({token}: Json) => ({Authorization: `Bearer ${token}`})
  const body = new FormData()
  body.append('file', new Blob(['the plan']), 'floor%20plan.pdf')
  const sent = new Request('http://sample.test/api/upload/single', {method: 'POST', headers: signed(own), body})
  const {data}: Json = await (await server.fetch(sent)).json()
  const get = (address: string, headers = {}) => server.fetch(new Request(address, {headers}))

  expect(data.filename).toBe('floor%20plan.pdf')
  expect(await (await get(data.url, signed(own))).text()).toBe('the plan')
  expect((await get(`${data.url}&token=${own.token}`)).status).toBe(401)
  expect((await get(data.url, signed(foreign))).status).toBe(404)
})

test.each([
  ['r5001', [{key: 'never-uploaded', filename: 'a'}], 422],
  ['r5001', ['bare-key'], 422],
  ['gone', [], 404],
])('order %s refuses to link %j', async (id, fileKeys, status) => {
  const call = await connect().as('layla@orvix.demo')
  expect((await call('POST', `/orders/${id}/attachments`, {fileKeys})).status).toBe(status)
})
