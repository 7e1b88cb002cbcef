import {messageOf} from '@/core/feedback/messageOf'
import {addressAt} from '@/features/followups/checkin/checkinEvidence'
import type {RecordingLocation} from '@/features/voice/voiceService'
import {currentPosition} from '@/platform/device/position'

/** Null when the position is refused or can't be had. Never fails. */
export async function captureLocation(): Promise<RecordingLocation | null> {
  try {
    const position = await currentPosition('balanced')
    if (!position) return null
    const {latitude, longitude, accuracy, timestamp} = position
    const address = await addressAt(latitude, longitude)
    return {
      latitude,
      longitude,
      ...(accuracy !== null && {accuracy}),
      capturedAt: new Date(timestamp).toISOString(),
      ...(address && {address}),
    }
  } catch (error) {
    console.warn('[captureLocation] location capture failed:', messageOf(error))
    return null
  }
}
