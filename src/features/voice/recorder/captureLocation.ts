import {messageOf} from '@/core/feedback/messageOf'
import type {RecordingLocation} from '@/features/voice/voiceService'
import {currentPosition} from '@/platform/device/position'

/** Null when the position is refused or can't be had. Never fails. Its address isn't looked up: that could hold up "Stop". */
export async function captureLocation(): Promise<RecordingLocation | null> {
  try {
    const position = await currentPosition('balanced')
    if (!position) return null
    const {latitude, longitude, accuracy, timestamp} = position
    return {
      latitude,
      longitude,
      ...(accuracy !== null && {accuracy}),
      capturedAt: new Date(timestamp).toISOString(),
    }
  } catch (error) {
    console.warn('[captureLocation] location capture failed:', messageOf(error))
    return null
  }
}
