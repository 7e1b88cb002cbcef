import {createIdempotencyKeys} from './idempotency'

it('sends the same key until a call has succeeded', async () => {
  const keys = createIdempotencyKeys()
  const used: string[] = []
  const send = (fails: boolean) => async (key: string) => {
    used.push(key)
    if (fails) throw new Error('down')
    return 'created'
  }
  await expect(keys.run('create', send(true))).rejects.toThrow('down')
  expect(await keys.run('create', send(false))).toBe('created')
  await keys.run('create', send(false))
  expect(used[1]).toBe(used[0])
  expect(used[2]).not.toBe(used[0])
  expect(keys.take()).toBe(keys.take('default'))
  expect(keys.take()).not.toBe(keys.take('create'))
})

it('keeps the key of a reopened sheet when the call of the closed one succeeds late', async () => {
  const keys = createIdempotencyKeys()
  let succeed = () => {}
  const late = keys.run('create', () => new Promise<void>(resolve => (succeed = resolve)))
  keys.release('create')
  const next = keys.take('create')
  succeed()
  await late
  expect(keys.take('create')).toBe(next)
})
