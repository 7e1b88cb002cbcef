import {secureStorage} from '@/core/device/secureStorage'
import {logged} from './recorderAudio'
import {useRecorderStore, type RecorderState} from './useRecorderStore'

let drawing = false

/** For each change of the recorder's state: a recording gets its number once. The next change makes up for a failed draw. */
export async function numberRecording({phase, number}: RecorderState) {
  if (phase !== 'recording' || number !== null || drawing) return
  drawing = true
  await secureStorage.incrementVoiceRecordingSeq().then(
    drawn => useRecorderStore.setState({number: drawn}),
    logged('recording number not drawn'),
  )
  drawing = false
}
