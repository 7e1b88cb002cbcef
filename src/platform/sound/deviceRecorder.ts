import {AudioModule, requestNotificationPermissionsAsync, type AudioRecorder, type RecordingDirectory} from 'expo-audio'
import {VOICE_RECORDING_OPTIONS} from './recordingOptions'

export const RECORDED_AS = {format: 'm4a', mimeType: 'audio/mp4'}

/** Android records in the background only under a notification. */
export const askToRecordInBackground = async () => (await requestNotificationPermissionsAsync()).granted

/** Made as `useAudioRecorder` makes it. The hook's own would be freed with its component, before it can be stopped. */
export function openRecorder(directory: RecordingDirectory): AudioRecorder {
  const {android, web, ...common} = VOICE_RECORDING_OPTIONS
  return new AudioModule.AudioRecorder({...common, ...android, directory})
}

/** Gives the microphone back, whatever the recorder was doing. */
export async function closeRecorder(recorder: AudioRecorder) {
  recorder.release()
}
