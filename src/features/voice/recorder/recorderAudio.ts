import {messageOf} from '@/core/feedback/messageOf'
import {inTime} from '@/platform/inTime'
import {createAudioModeHold} from '@/platform/sound/audioMode'
import {askToRecordInBackground} from '@/platform/sound/deviceRecorder'
import {askForMicrophone, prepareRecording, type Recording} from '@/platform/sound/recording'

const mode = createAudioModeHold()
const takeMode = (recordsInBackground: boolean) => mode.take({playsInBackground: true, recordsInBackground})

/** Handles a failure that needs nothing of the person. */
export const logged = (what: string) => (error: unknown) => console.warn(`[useVoiceRecorder] ${what}:`, messageOf(error))

/** Whether it also records in the background; null when the microphone is refused. In the end `releaseAudio` follows. */
export async function setUpAudio() {
  if (!(await inTime('microphone permission request', askForMicrophone()))) return null
  const inBackground = await inTime('notification permission request', askToRecordInBackground()).catch(
    logged('notification permission request failed or timed out, fall back to foreground-only recording'),
  )
  await inTime('audio mode setup', takeMode(inBackground === true))
  return {inBackground: inBackground === true}
}

export const releaseAudio = () => void mode.release().catch(logged('release audio mode failed'))

/** A file that is being recorded. `onForegroundOnly` tells that the phone refuses to record in the background. */
export async function beginFile(onEnded: () => void, onForegroundOnly: () => void): Promise<Recording> {
  const recording = await prepareWithForegroundFallback(onEnded, onForegroundOnly)
  try {
    recording.record()
    return recording
  } catch (error) {
    await recording.discard()
    throw error
  }
}

async function prepareWithForegroundFallback(onEnded: () => void, onForegroundOnly: () => void) {
  try {
    return await prepareRecording('document', onEnded)
  } catch (error) {
    if (!/recording service/i.test(messageOf(error))) throw error
    logged('background recording service unavailable, retry foreground-only')(error)
    await takeMode(false)
    onForegroundOnly()
    return prepareRecording('document', onEnded)
  }
}
