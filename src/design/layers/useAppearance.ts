import {useEffect, useEffectEvent} from 'react'
import {useSharedValue, withTiming} from 'react-native-reanimated'
import {scheduleOnRN} from 'react-native-worklets'
import {motion} from '@/design/theme/motion'

type Speed = Parameters<typeof motion>[0]

/** Runs to 1 as a piece comes and back to 0 as it goes; the piece stays drawn until `onGone`. */
export function useAppearance(visible: boolean, come: Speed, onGone?: () => void, go = come) {
  const progress = useSharedValue(0)
  const move = useEffectEvent((comes: boolean) => {
    progress.set(
      withTiming(comes ? 1 : 0, motion(comes ? come : go), finished => {
        if (finished && !comes && onGone) scheduleOnRN(onGone)
      }),
    )
  })
  useEffect(() => move(visible), [visible])
  return progress
}
