import {ApiError} from '@/core/http/ApiError'
import {FriendlyError} from './FriendlyError'
import {failureText} from './failureText'

const UNKNOWN = 'Something went wrong, please try again later'

test.each([
  [new FriendlyError('The file is gone'), 'The file is gone', 'The file is gone'],
  [new ApiError({kind: 'business', friendlyMessage: 'Name is taken.'}), 'Name is taken.', 'Name is taken.'],
  [new FriendlyError('', 'request failed'), 'Not saved', UNKNOWN],
  [new TypeError('x is undefined'), 'Not saved', UNKNOWN],
  ['no line', 'Not saved', UNKNOWN],
  [undefined, 'Not saved', UNKNOWN],
])('%p reads "%s" to who has a fallback, else "%s"', (failure, withFallback, alone) => {
  expect([failureText(failure, 'Not saved'), failureText(failure)]).toEqual([withFallback, alone])
})
