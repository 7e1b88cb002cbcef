import {useEffect} from 'react'
import {useSharedValue, withTiming} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {motion} from './motion'

type Speed = Parameters<typeof motion>[0]

/** Runs to 1 as a piece comes and back to 0 as it goes; the piece stays drawn until `onGone`. */
export function useAppearance(visible: boolean, come: Speed, onGone?: () => void, go = come) {
  const progress = useSharedValue(0)
  useEffect(() => {
    progress.set(
      withTiming(visible ? 1 : 0, motion(visible ? come : go), finished => {
        if (finished && !visible && onGone) scheduleOnRN(onGone)
      }),
    )
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a new onGone must not start the movement again
  }, [visible, progress])
  return progress
}
