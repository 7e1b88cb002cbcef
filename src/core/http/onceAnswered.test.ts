import {apiClient} from './apiClient'
import {setTransport} from './httpTransport'
import {noteAnswer, onceAnswered} from './onceAnswered'

async function ask(status: number, body = '{}') {
  setTransport(async () => new Response(body, {status}))
  await apiClient.get('/leads', {_silent: true}).catch(() => undefined)
}

it('asks again once the server itself has answered, and every 30 seconds at most', async () => {
  const clock = jest.spyOn(Date, 'now')
  const askAgain = jest.fn()
  onceAnswered(askAgain)
  await ask(200, '<html>Welcome to the hotel</html>')
  await ask(503)
  await ask(401)
  expect(askAgain).not.toHaveBeenCalled()
  await ask(404)
  await ask(200)
  expect(askAgain).toHaveBeenCalledTimes(1)

  const now = Date.now()
  onceAnswered(askAgain)
  const forget = onceAnswered(() => askAgain('forgotten'))
  await ask(200)
  expect(askAgain).toHaveBeenCalledTimes(1)
  forget()
  clock.mockReturnValue(now + 30_000)
  await ask(200)
  expect(askAgain.mock.calls).toEqual([[], []])
})

it('makes up after the pause for what has failed during it, without another answer', () => {
  jest.useFakeTimers({now: Date.now() + 60_000})
  const askAgain = jest.fn()
  onceAnswered(() => {})
  noteAnswer()
  onceAnswered(askAgain)
  noteAnswer()
  expect(askAgain).not.toHaveBeenCalled()
  jest.advanceTimersByTime(30_000)
  expect(askAgain).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})
