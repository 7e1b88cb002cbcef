import {reportFailure} from '@/core/feedback/reportFailure'
import {useToastStore} from '@/core/feedback/toastStore'
import type {ApiAnswer} from '@/core/http/apiClient'
import {asWarning} from './asWarning'
import {unwrap} from './unwrap'

test.each([
  [{code: 7, message: 'Sara was quicker'}, 'Sara was quicker'],
  [{code: 7, message: {}}, 'Nothing came of it'],
  [{}, 'Nothing came of it'],
])('the refusal %j is told as "%s"', async (data, told) => {
  await Promise.resolve({data} as ApiAnswer<null>)
    .then(unwrap)
    .catch(error => reportFailure('inbox.close', error, asWarning('Nothing came of it')))
  expect(useToastStore.getState().message).toBe(told)
})
