import {ApiError} from '@/core/http/ApiError'
import {extractAuthMessage} from './extractAuthMessage'

const refused = {kind: 'unauthorized', status: 401, friendlyMessage: 'Session expired'} as const

it.each([
  ['the words of a refusal', new ApiError({...refused, serverMessage: 'Wrong password'}), 'Wrong password'],
  ['a refusal without words', new ApiError(refused), 'Try again'],
  ['another failure', new ApiError({kind: 'server', status: 500, friendlyMessage: 'Server error'}), 'Server error'],
  ['a failure without words', new ApiError({kind: 'unknown', friendlyMessage: ''}), 'Try again'],
  ['an error of the device', new Error('The store is full'), 'The store is full'],
  ['a marker', new Error('MISSING_TOKEN'), 'Try again'],
  ['something else', 'no error', 'Try again'],
])('tells %s', (_, error, text) => {
  expect(extractAuthMessage(error, 'Try again')).toBe(text)
})
