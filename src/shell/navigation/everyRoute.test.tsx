import {format} from 'node:util'
import {act} from '@testing-library/react-native'
import {renderRouter} from 'expo-router/testing-library'
import {setTelemetrySink} from '@/core/feedback/telemetry'
import {apiClient} from '@/core/http/apiClient'
import {useAuthStore} from '@/core/identity/authStore'
import {addressOf, screenRoutes} from '../../../scripts/screenRoutes'
import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {WHOLE_APP_PATIENCE} from '../../../test/wholeAppPatience'

// On a phone no address from outside opens a screen by itself; here each of them does.
jest.mock('@/shell/links/redirectSystemPath', () => ({redirectSystemPath: ({path}: {path: string}) => path}))

const server = connectSampleServer()
const calls = jest.spyOn(server, 'fetch')

const dataOf = (list: string) => apiClient.get(list).then(answer => answer.data.data, () => null)

/** Collects what is logged, and what the app catches and only reports. */
function watchForFaults() {
  const faults: string[] = []
  jest.spyOn(console, 'error').mockImplementation((...words) => void faults.push(`logged: ${format(...words)}`))
  setTelemetrySink((level, message, context) => {
    if (level === 'error') faults.push(`reported by ${context?.scope}: ${message}`)
  })
  return faults
}

/** Lets the screen ask and draw until it asks no more. Gives the calls that were refused. */
async function settle() {
  const refused: string[] = []
  do {
    const asked = calls.mock.calls.map(([request], index) => ({request, answer: calls.mock.results[index]?.value}))
    calls.mockClear()
    await act(async () => {
      for (const {request, answer} of asked) {
        const {ok, status}: Response = await answer
        if (!ok) refused.push(`answered ${status}: ${request.method} ${request.url}`)
      }
    })
    await act(() => jest.advanceTimersByTimeAsync(500))
  } while (calls.mock.calls.length > 0)
  return refused
}

// The browser tests never run the phone's half of src/platform.
it.each(screenRoutes())('draws $name on a phone', async route => {
  jest.useRealTimers()
  await useAuthStore.getState().logout()
  if (route.person) await signIn(`${route.person}@orvix.demo`)
  const address = await addressOf(route, dataOf)
  calls.mockClear()

  const faults = watchForFaults()
  const app = renderRouter('src/app', {initialUrl: address})
  const refused = await settle()
  const shown = app.getSegments().join('/')
  app.unmount()

  expect([...faults, ...refused]).toEqual([])
  expect(shown).toBe(route.file.replace(/\/index$/, ''))
}, WHOLE_APP_PATIENCE)
