import {useEffect, useEffectEvent, useState} from 'react'
import {Animated} from 'react-native'
import {animate, type Speed} from '@/design/theme/animate'

/**
 * Runs to 1 as a piece comes and back to 0 as it goes; the piece stays drawn until `onGone`.
 * The movement stops when its view is taken away: a view that is mounted anew needs a new appearance.
 */
export function useAppearance(visible: boolean, come: Speed, onGone?: () => void, go = come) {
  const [progress] = useState(() => new Animated.Value(0))
  const move = useEffectEvent((comes: boolean) => (comes ? animate(progress, 1, come) : animate(progress, 0, go, onGone)))
  useEffect(() => move(visible), [visible])
  return progress
}
