import {ApiError} from './ApiError'
import {mayBeDone, onlyOnce} from './onlyOnce'

const timeout = new ApiError({kind: 'timeout', friendlyMessage: 'Failed'})
const refusal = new ApiError({kind: 'business', friendlyMessage: 'Failed', status: 409})
const offline = new ApiError({kind: 'network', friendlyMessage: 'Failed', changedNothing: true})

it.each([
  ['no answer and is found done', timeout, {id: 'o1'}, 1],
  ['no answer and nothing is found', timeout, null, 2],
  ['a refusal', refusal, {id: 'o1'}, 2],
  ['no connection', offline, {id: 'o1'}, 2],
])('what had %s: %#', async (deed, failure, found, times) => {
  const send = jest.fn().mockRejectedValueOnce(failure).mockResolvedValue({id: 'o1'})
  const look = jest.fn().mockRejectedValueOnce(offline).mockResolvedValue(found)
  await expect(onlyOnce(deed, send, look)).rejects.toBe(failure)
  const isUnclear = mayBeDone(deed)
  expect(isUnclear).toBe(failure === timeout)
  // Nobody knows more before the record could be read.
  if (isUnclear) await expect(onlyOnce(deed, send, look)).rejects.toBe(offline)
  expect(await onlyOnce(deed, send, look)).toEqual({id: 'o1'})
  expect([send.mock.calls.length, mayBeDone(deed)]).toEqual([times, false])
})

it('sends once what is asked for again before the answer', async () => {
  const send = jest.fn(async () => ({id: 'o1'}))
  expect(await Promise.all([onlyOnce('slow', send), onlyOnce('slow', send)])).toEqual([{id: 'o1'}, {id: 'o1'}])
  await onlyOnce('slow', send)
  expect(send).toHaveBeenCalledTimes(2)
})
