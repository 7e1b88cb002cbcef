import {showToast} from '@/core/feedback/toastStore'
import type {useMediaSource} from '@/core/http/useMediaSource'
import {useT} from '@/core/language/useT'
import {useSoundPlayer} from '@/platform/sound/useSoundPlayer'

/** A sound's player, and the props of the button that starts and pauses it or says that it can't be played. */
export function usePlayButton({source, failed, onError}: ReturnType<typeof useMediaSource>, logTag: string) {
  const t = useT()
  const {toggle, ...state} = useSoundPlayer(source, {
    onError,
    onRewindFailed: error => console.warn(`${logTag} rewind failed:`, error),
  })

  function tellFailure(reason: unknown) {
    console.warn(`${logTag} playback failed:`, reason)
    showToast({message: t('waInbox.audioPlayFailed'), kind: 'error'})
  }

  function onPress() {
    if (failed) return tellFailure('not loaded')
    try {
      toggle()
    } catch (error) {
      tellFailure(error)
    }
  }

  return {...state, button: {disabled: !source && !failed, onPress}}
}
