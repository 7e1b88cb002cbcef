import {showToast} from '@/core/feedback/toastStore'
import {translate} from '@/core/language/i18n'
import {keepAwake} from '@/platform/screen/keepAwake'
import {logged} from './recorderAudio'
import {useRecorderStore, type RecorderState} from './useRecorderStore'

/** Where nothing is recorded behind another app or a dark screen, the screen stays on and a gap is told of. */
const isBoundToScreen = ({phase, foregroundOnly} = useRecorderStore.getState()) => foregroundOnly && phase === 'recording'

let isAwake = false
let leftAt: number | null = null

/** For each change of the recorder's state. */
export function followScreenNeed(state: RecorderState) {
  const next = isBoundToScreen(state)
  if (next === isAwake) return
  isAwake = next
  keepAwake(next).catch(logged('keep awake failed'))
}

/** For each time that the app leaves the foreground, and comes back. */
export function noteAbsence(isAway: boolean) {
  const sec = leftAt === null || isAway ? 0 : Math.round((Date.now() - leftAt) / 1000)
  leftAt = isAway && isBoundToScreen() ? Date.now() : null
  if (sec > 0 && isBoundToScreen()) showToast({message: translate('voice.recorder.interruptResumed', {sec}), kind: 'warning'})
}
