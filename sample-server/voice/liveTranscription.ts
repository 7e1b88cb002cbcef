import type {IncomingMessage} from 'node:http'
import type {WebSocket} from 'ws'
import type {World} from '../world'
import {visitTalk} from './visitTalk'

/** Of audio at 16 kHz and 16 bits. */
const BYTES_A_SECOND = 32_000
/** Every so much audio a little more of the sentence is heard; with the last step it is final. */
const STEP_BYTES = BYTES_A_SECOND * 0.4
const STEPS = 4

/** What is remembered of a recording from one of its sockets to the next. */
interface Talk {
  bytes: number
  steps: number
  highlights: number
}

export type LiveTranscription = ReturnType<typeof createLiveTranscription>

/** Live subtitles. It refuses by closing: a browser writes a failed handshake to its console as an error. */
export function createLiveTranscription(world: World) {
  const talks = new Map<string, Talk>()
  const open = new Set<WebSocket>()
  const connections: {chainId: string; language: string; email?: string; accepted: boolean}[] = []
  let refusals = 0

  function accept(socket: WebSocket, request: IncomingMessage) {
    const {pathname, searchParams} = new URL(request.url ?? '', 'http://localhost')
    const chainId = /^\/api\/voice\/streaming\/([^/]+)$/.exec(pathname)?.[1] ?? ''
    const session = world.sessions.find(searchParams.get('token') ?? '')
    let language = searchParams.get('language') ?? 'en'
    const accepted = Boolean(chainId && session) && refusals === 0
    refusals = Math.max(0, refusals - 1)
    connections.push({chainId, language, email: session?.person.email, accepted})
    socket.on('error', () => socket.terminate())
    if (!session || !accepted) return socket.close(1008, 'refused')

    const key = `${session.workspace.id} ${session.person.id} ${chainId}`
    const talk = talks.get(key) ?? {bytes: 0, steps: 0, highlights: 0}
    const send = (message: object) => socket.send(JSON.stringify(message))
    talks.set(key, talk)
    open.add(socket)
    socket.on('close', () => open.delete(socket))
    socket.on('message', (data: Buffer, isBinary) => {
      if (isBinary) {
        talk.bytes += data.length
        while (talk.bytes >= (talk.steps + 1) * STEP_BYTES) send(transcriptAt(talk.steps++, language))
        return
      }
      const message = objectIn(data.toString())
      if (message.type === 'mark_highlight') send({type: 'highlight_ack', count: ++talk.highlights})
      else if (message.type === 'switch_language' && typeof message.language === 'string') language = message.language
      else if (message.type === 'stop') {
        send({type: 'streaming_closed'})
        socket.close(1000)
      } else send({type: 'streaming_error', message: 'unknown message'})
    })
    send({type: 'streaming_open', language})
  }

  const control = {
    /** The live subtitles' sockets so far, the refused ones too. */
    socketConnections: () => connections,
    openSockets: () => open.size,
    /** The open ones close without a word. */
    dropSockets: () => open.forEach(socket => socket.close(1011, 'dropped')),
    refuseSockets: (times: number) => void (refusals = times),
  }
  return {accept, control}
}

function transcriptAt(step: number, language: string) {
  const sentences = visitTalk(language)
  const turn = Math.floor(step / STEPS)
  const share = ((step % STEPS) + 1) / STEPS
  const words = (sentences[turn % sentences.length] ?? '').split(language === 'zh' ? '' : /(?= )/)
  const text = words.slice(0, Math.ceil(words.length * share)).join('')
  const duration = (STEPS * STEP_BYTES) / BYTES_A_SECOND
  return {type: 'transcript', text, isFinal: share === 1, speaker: turn % 2, start: turn * duration, duration: duration * share}
}

function objectIn(text: string): {type?: unknown; language?: unknown} {
  try {
    return Object(JSON.parse(text))
  } catch {
    return {}
  }
}
