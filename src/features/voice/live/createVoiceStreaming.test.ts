import {secureStorage} from '@/core/device/secureStorage'
import {useNotificationBadgeStore} from '@/features/home/notifications/useNotificationBadgeStore'
import {startStream, streams} from '../../../../test/audioStandIn'
import {createVoiceStreaming} from './createVoiceStreaming'
import {buildWsUrl, wsBaseOf} from './createVoiceStreamingClient'
import {groupBySpeaker} from './transcriptSegments'
import {useVoiceStreaming} from './useVoiceStreaming'

jest.mock('expo-audio', () => require('../../../../test/audioStandIn'))

const refresh = jest.spyOn(useNotificationBadgeStore.getState(), 'refresh').mockResolvedValue()

const sockets: Socket[] = []
class Socket {
  static OPEN = 1
  readyState = 0
  sent: unknown[] = []
  onopen?: () => void
  onmessage?: (event: {data: unknown}) => void
  onclose?: () => void
  constructor(readonly url: string) {
    sockets.push(this)
  }
  send(frame: unknown) {
    this.sent.push(typeof frame === 'string' ? JSON.parse(frame) : frame)
  }
  close() {
    this.readyState = 3
    this.onclose?.()
  }
  tell(message: unknown) {
    this.readyState = 1
    this.onopen?.()
    this.onmessage?.({data: typeof message === 'string' ? message : JSON.stringify(message)})
  }
}
Object.assign(globalThis, {WebSocket: Socket})

const socket = () => sockets.at(-1) as Socket
const state = () => useVoiceStreaming.getState()
const OPEN = {type: 'streaming_open'}
const CHUNK = new ArrayBuffer(2)
const speak = () => streams.at(-1)?.emit({data: CHUNK, sampleRate: 16000})
const say = (text: string, more = {}) => socket().tell({type: 'transcript', text, ...more})
let phase: string
let live: ReturnType<typeof createVoiceStreaming>

beforeEach(async () => {
  jest.useFakeTimers()
  jest.spyOn(console, 'warn').mockImplementation()
  sockets.length = streams.length = 0
  phase = 'recording'
  useVoiceStreaming.setState(useVoiceStreaming.getInitialState())
  live = createVoiceStreaming(() => phase)
  await secureStorage.setAccessToken('token')
})
afterEach(() => jest.useRealTimers())

test('the address is the API’s, with its parts encoded', () => {
  const address = {wsBaseUrl: wsBaseOf('HTTPs://crm.test/api/'), chainId: 'a/b', jwt: 'c&d', language: 'en'}
  expect(buildWsUrl(address)).toBe('wss://crm.test/api/voice/streaming/a%2Fb?token=c%26d&language=en')
})

test('audio flows only into an open socket, and not during a pause', async () => {
  await live.startStreaming('chain')
  speak()
  socket().readyState = Socket.OPEN
  speak()
  phase = 'paused'
  speak()
  expect(socket().sent).toEqual([CHUNK])
})

test('interim texts are thinned out, a final clears them, and nonsense is skipped', async () => {
  await live.startStreaming('chain')
  for (const frame of ['{', 'null', '[]', {type: 'transcript', isFinal: true}, {type: 'other'}]) socket().tell(frame)
  for (const text of ['a', 'ab', 'abc']) say(text)
  expect(state().transcriptInterim).toBe('a')
  jest.advanceTimersByTime(250)
  expect(state().transcriptInterim).toBe('abc')
  for (const text of ['abcd', 'abcde']) say(text)
  say('Done.', {isFinal: true, speaker: 0, start: 2})
  jest.advanceTimersByTime(250)
  expect(state()).toMatchObject({transcriptInterim: '', transcriptSegments: [{speaker: 0, text: 'Done.', startSec: 2}]})
})

test('one speaker’s texts are joined, without a blank next to Chinese', () => {
  const items = [{speaker: 0, text: 'Good ', start: 1}, {speaker: 0, text: 'day'}, {speaker: 0, text: '你好'}, {speaker: 1}, null]
  expect(groupBySpeaker([...items, {speaker: '1', text: 'a'}, {text: 'b'}])).toEqual([
    {speaker: 0, text: 'Good day你好', startSec: 1},
    {speaker: null, text: 'a b', startSec: 0},
  ])
})

test('it reconnects after growing waits, which an opened stream starts anew, and then gives up', async () => {
  await live.startStreaming('chain')
  const reconnectsAfter = async (wait: number) => {
    const closed = socket()
    closed.close()
    await jest.advanceTimersByTimeAsync(wait - 1)
    expect(socket()).toBe(closed)
    await jest.advanceTimersByTimeAsync(1)
    expect(socket()).not.toBe(closed)
  }
  for (const wait of [1000, 2000]) await reconnectsAfter(wait)
  socket().tell(OPEN)
  live.setStreamingLanguage('ar')
  expect(socket().sent).toEqual([{type: 'switch_language', language: 'ar'}])
  for (const wait of [1000, 2000, 4000, 8000, 16_000]) await reconnectsAfter(wait)
  expect(socket().url).toMatch(/language=ar$/)
  expect(state().streamingPhase).toBe('active')
  socket().close()
  expect([state().streamingPhase, streams[0]?.released, jest.getTimerCount()]).toEqual(['degraded', true, 0])
})

test('each connection has the present token, and after a refused one the sign-in is looked at first', async () => {
  await live.startStreaming('chain')
  refresh.mockClear().mockImplementation(() => secureStorage.setAccessToken('renewed'))
  // The server may take a socket before it refuses it.
  socket().onopen?.()
  socket().close()
  await jest.advanceTimersByTimeAsync(1000)
  expect([refresh.mock.calls.length, socket().url]).toEqual([1, expect.stringContaining('token=renewed')])
  socket().tell(OPEN)
  await secureStorage.setAccessToken('later')
  socket().close()
  await jest.advanceTimersByTimeAsync(1000)
  expect([refresh.mock.calls.length, socket().url]).toEqual([1, expect.stringContaining('token=later')])
})

test.each([
  ['the server has ended the stream', () => socket().tell({type: 'streaming_closed'}), () => undefined],
  ['it is torn down while it waits', () => undefined, () => live.teardownStreaming()],
])('it does not reconnect when %s', async (_, before, after) => {
  await live.startStreaming('chain')
  before()
  socket().close()
  after()
  jest.runAllTimers()
  expect(sockets).toHaveLength(1)
})

test('a highlight is counted by the server, or here while there is no socket', async () => {
  await live.startStreaming('chain')
  live.markHighlight()
  socket().tell(OPEN)
  live.markHighlight()
  phase = 'idle'
  live.markHighlight()
  expect([state().highlightCount, socket().sent]).toEqual([1, [{type: 'mark_highlight'}]])
  socket().tell({type: 'highlight_ack', count: 4})
  expect(state().highlightCount).toBe(4)
})

test('a stopped stream says so and is no longer heard; the next one can keep the transcript', async () => {
  await live.startStreaming('chain')
  const stopped = socket()
  say('Kept.', {isFinal: true})
  live.gracefulStopStreaming()
  await live.startStreaming('chain', {keepTranscript: true})
  stopped.tell({type: 'transcript', text: 'Late.', isFinal: true})
  jest.advanceTimersByTime(1500)
  expect([stopped.sent, stopped.readyState, socket().readyState]).toEqual([[{type: 'stop'}], 3, 0])
  expect(state().transcriptSegments).toMatchObject([{text: 'Kept.'}])
})

test('ended while the token is read, it opens nothing', async () => {
  const starting = live.startStreaming('chain')
  live.gracefulStopStreaming()
  await starting
  expect([sockets, streams]).toEqual([[], []])
})

test('ended while the microphone opens, it gives that back', async () => {
  startStream.mockImplementationOnce(async () => live.teardownStreaming())
  await live.startStreaming('chain')
  expect(streams[0]?.released).toBe(true)
})

test.each([
  ['fails', () => Promise.reject(new Error('taken'))],
  ['has another rate', async () => void Object.assign(streams[0] ?? {}, {sampleRate: 48000})],
])('a capture that %s closes the socket, and the subtitles stay degraded', async (_, start) => {
  startStream.mockImplementationOnce(start)
  await live.startStreaming('chain')
  expect([socket().readyState, streams[0]?.released]).toEqual([3, true])
  socket().tell(OPEN)
  expect(state()).toMatchObject({streamingPhase: 'degraded', streamingError: 'pcm_capture_init_failed'})
})
