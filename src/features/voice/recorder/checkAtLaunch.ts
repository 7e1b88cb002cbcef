import {messageOf} from '@/core/feedback/messageOf'
import {showToast} from '@/core/feedback/toastStore'
import {translate} from '@/core/language/i18n'
import type {RecordingOwner} from '@/features/voice/queue/pendingIndex'
import {listPendingFiles, listPendingRecordings, takeInterruptedRecording} from '@/features/voice/queue/pendingRecordings'
import {removeLeftRecordings} from '@/platform/sound/recorderFolder'

/** Never fails. */
const sweep = (startedAt: number) =>
  listPendingFiles()
    .then(kept => removeLeftRecordings(startedAt, kept))
    .catch(error => console.warn('[useVoiceRecorder] cleanup of earlier recordings failed:', messageOf(error)))

/** Tells what the app's last run has left: a recording that was cut off, or else those that wait. Never fails. */
export async function checkAtLaunch(owner: RecordingOwner, startedAt: number) {
  void sweep(startedAt)
  try {
    if (await takeInterruptedRecording()) {
      return showToast({message: translate('voice.recorder.lastSessionInterrupted'), kind: 'warning'})
    }
    const count = (await listPendingRecordings(owner)).length
    if (count > 0) showToast({message: translate('voice.list.pendingCount', {count}), kind: 'info'})
  } catch (error) {
    console.warn('[useVoiceRecorder] launch recording check failed:', messageOf(error))
  }
}
