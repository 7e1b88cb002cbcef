import {trackEvent} from '@/core/feedback/eventRing'
import {fieldsIn, isText} from '@/core/http/listIn'

interface TranscriptMessage {
  text: string
  isFinal?: boolean
  speaker?: number
  /** Both in seconds; `start` counts from the beginning of the stream. */
  start?: number
  duration?: number
}

interface StreamAddress {
  wsBaseUrl: string
  chainId: string
  jwt: string
  language: string
}

interface VoiceStreamingOptions extends StreamAddress {
  /** For each further connection: the one of the start may have run out. Null ends the subtitles. */
  readToken: () => Promise<string | null>
  /** Makes any call, which renews a sign-in that has run out. Never fails. */
  renewToken: () => Promise<unknown>
  onOpen?: (language: unknown) => void
  onTranscript?: (message: TranscriptMessage) => void
  onHighlightAck?: (count: number) => void
  /** The server has lost its own connection to the recognition. */
  onProviderReconnecting?: (attempt: number) => void
  onError?: (message: string) => void
  /** The client has given up. */
  onDegraded?: () => void
  onClosed?: (message: object) => void
}

export type VoiceStreamingClient = ReturnType<typeof createVoiceStreamingClient>

const RECONNECT_DELAYS_MS = [1000, 2000, 4000, 8000, 16_000]

export const wsBaseOf = (apiBaseUrl: string) => apiBaseUrl.replace(/^http/i, 'ws').replace(/\/api\/?$/, '')

/** Holds the access token: it must reach no log. */
export function buildWsUrl({wsBaseUrl, chainId, jwt, language}: StreamAddress) {
  const query = `token=${encodeURIComponent(jwt)}&language=${encodeURIComponent(language)}`
  return `${wsBaseUrl.replace(/\/+$/, '')}/api/voice/streaming/${encodeURIComponent(chainId)}?${query}`
}

/** The socket of one recording's subtitles. It connects at once, and again after a close that nobody announced. */
export function createVoiceStreamingClient(options: VoiceStreamingOptions) {
  let {language, jwt} = options
  let wasOpen = false
  let socket: WebSocket | null = null
  let reconnects = 0
  let wait: ReturnType<typeof setTimeout> | undefined
  let startedAt = 0
  let ended = false

  function connect() {
    try {
      socket = new WebSocket(buildWsUrl({...options, language, jwt}))
    } catch {
      // Its message would quote the address.
      options.onError?.('ws_error')
      return afterClose()
    }
    socket.binaryType = 'arraybuffer'
    socket.onmessage = ({data}) => isText(data) && receive(objectIn(data))
    socket.onerror = event => {
      const {message} = event as {message?: string}
      options.onError?.(message && !message.includes('token=') ? message : 'ws_error')
    }
    socket.onclose = afterClose
  }

  function afterClose() {
    socket = null
    if (ended) return
    const delay = RECONNECT_DELAYS_MS[reconnects++]
    if (delay) wait = setTimeout(reconnect, delay)
    else options.onDegraded?.()
  }

  async function reconnect() {
    // A refused socket doesn't say why.
    if (!wasOpen) await options.renewToken()
    const token = await options.readToken()
    if (ended) return
    if (!token) return options.onDegraded?.()
    jwt = token
    wasOpen = false
    connect()
  }

  function receive(message: Record<string, unknown>) {
    switch (message.type) {
      case 'streaming_open':
        wasOpen = true
        reconnects = 0
        startedAt ||= Date.now()
        return options.onOpen?.(message.language)
      case 'transcript':
        return isText(message.text) && hear({...message, text: message.text})
      case 'highlight_ack':
        return typeof message.count === 'number' && options.onHighlightAck?.(message.count)
      case 'streaming_reconnecting':
        return options.onProviderReconnecting?.(Number(message.attempt) || 0)
      case 'streaming_error':
        return options.onError?.(isText(message.message) ? message.message : 'ws_error')
      case 'streaming_closed':
        ended = true
        return options.onClosed?.(message)
    }
  }

  function hear(message: TranscriptMessage) {
    const {isFinal, start, duration} = message
    if (isFinal && startedAt && typeof start === 'number' && typeof duration === 'number') {
      const lagMs = Math.max(0, Date.now() - (startedAt + (start + duration) * 1000))
      trackEvent('voice.streaming.subtitle_lag_ms', {lagMs, chainId: options.chainId})
    }
    options.onTranscript?.(message)
  }

  const isOpen = () => socket?.readyState === WebSocket.OPEN

  /** What can't be sent now is dropped: the file has all the audio. */
  const send = (frame: string | ArrayBuffer) => void (isOpen() && regardless(() => socket?.send(frame)))

  connect()
  return {
    isOpen,
    sendPCM: (bytes: ArrayBuffer) => send(bytes),
    markHighlight: (note?: string) => send(JSON.stringify({type: 'mark_highlight', note})),
    switchLanguage(next: string) {
      language = next
      send(JSON.stringify({type: 'switch_language', language}))
    },
    stop: () => send(JSON.stringify({type: 'stop'})),
    destroy() {
      ended = true
      clearTimeout(wait)
      regardless(() => socket?.close(1000, 'client_destroy'))
      socket = null
    },
  }
}

function objectIn(text: string) {
  try {
    return fieldsIn(JSON.parse(text))
  } catch {
    return {}
  }
}

function regardless(act: () => void) {
  try {
    act()
  } catch {
    // A socket that is broken tells so by closing.
  }
}
