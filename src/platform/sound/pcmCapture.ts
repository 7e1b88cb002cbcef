import {AudioModule} from 'expo-audio'
import {Platform} from 'react-native'
import {withPlainReason} from '@/platform/withPlainReason'

const SAMPLE_RATE = 16_000
const ANDROID_10 = 29

/**
 * A second capture of the microphone, beside a recording's file: 16 kHz, mono, 16 bits, 100 ms at a time.
 * Gives what stops it. Before Android 10 the microphone may not be shared, and it fails: the library wouldn't notice,
 * and read nothing in an endless loop.
 */
export async function startPcmCapture(onChunk: (bytes: ArrayBuffer) => void): Promise<() => void> {
  if (Number(Platform.Version) < ANDROID_10) throw new Error('The microphone cannot be shared')
  const stream = new AudioModule.AudioStream({sampleRate: SAMPLE_RATE, channels: 1, encoding: 'int16'})
  const listening = stream.addListener('audioStreamBuffer', ({data, sampleRate}) => {
    if (sampleRate === SAMPLE_RATE) onChunk(data)
  })
  function stop() {
    listening.remove()
    stream.stop()
    stream.release()
  }

  try {
    await withPlainReason(stream.start())
    // The library takes another rate when the phone refuses this one.
    if (stream.sampleRate !== SAMPLE_RATE) throw new Error(`The microphone gives ${stream.sampleRate} Hz`)
  } catch (error) {
    stop()
    throw error
  }
  return stop
}
