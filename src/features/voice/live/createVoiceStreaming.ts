import {messageOf} from '@/core/feedback/messageOf'
import {resolveBaseURL} from '@/core/http/apiClient'
import {readAccessToken} from '@/core/identity/session'
import {useNotificationBadgeStore} from '@/features/home/notifications/useNotificationBadgeStore'
import {startPcmCapture} from '@/platform/sound/pcmCapture'
import {INTERIM_TRANSCRIPT_MIN_INTERVAL_MS, WS_GRACEFUL_CLOSE_MS} from '@/features/voice/voiceConstants'
import {createVoiceStreamingClient, wsBaseOf, type VoiceStreamingClient} from './createVoiceStreamingClient'
import {appendFinalToSegments, segmentOf} from './transcriptSegments'
import {useVoiceStreaming, type StreamingState} from './useVoiceStreaming'

/** From a start to its end. Only the current one is listened to. */
interface Stream {
  client?: VoiceStreamingClient
  stopCapture?: () => void
}

const set = (change: Partial<StreamingState>) => useVoiceStreaming.setState(change)
const get = () => useVoiceStreaming.getState()

/** Runs the subtitles of the recorder whose phase it is given; screens read them from `useVoiceStreaming`. */
export function createVoiceStreaming(recorderPhase: () => string) {
  const interim = createInterimLine()
  let current: Stream | null = null
  /** Clients that have said "stop", with the timers that will close them. */
  const closing = new Map<VoiceStreamingClient, ReturnType<typeof setTimeout>>()

  /** Never fails: the recording goes on without subtitles. */
  async function startStreaming(chainId: string, {keepTranscript = false} = {}) {
    detach()?.destroy()
    const stream: Stream = {}
    current = stream
    interim.clear()
    set({streamingPhase: 'connecting', streamingError: null, providerReconnectAttempt: 0})
    if (!keepTranscript) set({transcriptSegments: [], highlightCount: 0})

    const jwt = await readAccessToken()
    if (stream !== current) return
    if (!jwt) return degrade('unauthorized')
    const client = connect(stream, chainId, jwt)
    stream.client = client
    try {
      stream.stopCapture = await startPcmCapture(bytes => {
        if (stream === current && recorderPhase() !== 'paused') client.sendPCM(bytes)
      })
      if (stream !== current) stopLiveAudio(stream)
    } catch (error) {
      console.warn('[useVoiceStreaming] live audio stream failed to start:', messageOf(error))
      if (stream === current) degrade('pcm_capture_init_failed')
    }
  }

  function connect(stream: Stream, chainId: string, jwt: string) {
    const whileCurrent =
      <Told extends unknown[]>(listener: (...told: Told) => void) =>
      (...told: Told) =>
        void (stream === current && listener(...told))
    return createVoiceStreamingClient({
      wsBaseUrl: wsBaseOf(resolveBaseURL()),
      chainId,
      jwt,
      readToken: readAccessToken,
      renewToken: useNotificationBadgeStore.getState().refresh,
      language: get().streamingLanguage,
      onOpen: whileCurrent(() => set({streamingPhase: 'active', providerReconnectAttempt: 0})),
      onTranscript: whileCurrent(message => {
        if (!message.isFinal) return interim.show(message.text)
        set({transcriptSegments: appendFinalToSegments(get().transcriptSegments, segmentOf(message))})
        interim.clear()
      }),
      onHighlightAck: whileCurrent(highlightCount => set({highlightCount})),
      onProviderReconnecting: whileCurrent(attempt => set({streamingPhase: 'reconnecting', providerReconnectAttempt: attempt})),
      onError: whileCurrent(streamingError => set({streamingError})),
      onDegraded: whileCurrent(() => degrade(get().streamingError)),
      onClosed: whileCurrent(() => {
        set({streamingPhase: 'closed'})
        interim.clear()
      }),
    })
  }

  function degrade(streamingError: string | null) {
    teardownStreaming()
    set({streamingPhase: 'degraded', streamingError})
  }

  function detach() {
    const stream = current
    current = null
    interim.hold()
    if (stream) stopLiveAudio(stream)
    return stream?.client
  }

  function close(client: VoiceStreamingClient) {
    clearTimeout(closing.get(client))
    closing.delete(client)
    client.destroy()
  }

  function teardownStreaming() {
    detach()?.destroy()
    for (const client of [...closing.keys()]) close(client)
  }

  return {
    startStreaming,
    teardownStreaming,
    gracefulStopStreaming() {
      const client = detach()
      if (!client) return
      client.stop()
      closing.set(client, setTimeout(() => close(client), WS_GRACEFUL_CLOSE_MS))
    },
    resetStreamingState() {
      interim.clear()
      set({...useVoiceStreaming.getInitialState(), streamingLanguage: get().streamingLanguage})
    },
    setStreamingLanguage(streamingLanguage: string) {
      set({streamingLanguage})
      interim.clear()
      if (current?.client?.isOpen()) current.client.switchLanguage(streamingLanguage)
    },
    markHighlight(note?: string) {
      if (!['recording', 'paused'].includes(recorderPhase())) return
      if (current?.client?.isOpen()) current.client.markHighlight(note)
      else set({highlightCount: get().highlightCount + 1})
    },
  }
}

function stopLiveAudio({stopCapture}: Stream) {
  try {
    stopCapture?.()
  } catch {
    // Nothing that it may still deliver is sent.
  }
}

/** A text shows at once; of those that follow it closely, only the last, a moment later. */
function createInterimLine() {
  let latest = ''
  let timer: ReturnType<typeof setTimeout> | undefined

  function hold() {
    clearTimeout(timer)
    timer = undefined
  }

  return {
    hold,
    show(text: string) {
      latest = text
      if (timer) return
      set({transcriptInterim: text})
      timer = setTimeout(() => {
        timer = undefined
        set({transcriptInterim: latest})
      }, INTERIM_TRANSCRIPT_MIN_INTERVAL_MS)
    },
    clear() {
      hold()
      set({transcriptInterim: ''})
    },
  }
}
