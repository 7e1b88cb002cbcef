import {getRecording, type VoiceRecording} from './voiceService'

export type PollOutcome = {end: 'ready' | 'failed'; recording: VoiceRecording} | {end: 'notFound' | 'timeout'}

function outcomeOf(recording: VoiceRecording | null): PollOutcome | undefined {
  if (!recording) return {end: 'notFound'}
  const {status, segmentCount = 1, chainMerged} = recording
  if (status === 'failed') return {end: 'failed', recording}
  return status === 'ready' && (segmentCount <= 1 || chainMerged !== false) ? {end: 'ready', recording} : undefined
}

/** Asks until the server has done with the recording. Returns its cancellation. */
export function pollRecording(
  id: string,
  {everyMs, timeoutMs}: {everyMs: number; timeoutMs: number},
  onEnd: (outcome: PollOutcome) => void,
) {
  const deadline = Date.now() + timeoutMs
  let cancelled = false
  let timer = setTimeout(check, everyMs)

  async function check() {
    // No timer runs in the background: the time may be up without a single question asked.
    const isLast = Date.now() > deadline
    const outcome = await getRecording(id).then(outcomeOf, () => undefined)
    if (cancelled) return
    if (outcome || isLast) onEnd(outcome ?? {end: 'timeout'})
    else timer = setTimeout(check, everyMs)
  }

  return () => {
    cancelled = true
    clearTimeout(timer)
  }
}
