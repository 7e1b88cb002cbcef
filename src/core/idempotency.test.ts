import {createIdempotencyKeys} from '@/core/idempotency'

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
