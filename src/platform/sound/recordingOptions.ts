import type {RecordingOptions} from 'expo-audio'

/** Enough for speech: an hour weighs about 14 MB. */
export const VOICE_RECORDING_OPTIONS = {
  extension: '.m4a',
  isMeteringEnabled: true,
  sampleRate: 16000,
  numberOfChannels: 1,
  bitRate: 32000,
  android: {outputFormat: 'mpeg4', audioEncoder: 'aac'},
  web: {mimeType: 'audio/webm', bitsPerSecond: 32000},
} satisfies Omit<RecordingOptions, 'ios'>
