import type {ScrollViewProps} from 'react-native'

/** Properties for a scroll view, which then tells its vertical offset each time it has come to rest. */
export function useScrollRest(onRest: (offset: number) => void): ScrollViewProps {
  return {onMomentumScrollEnd: event => onRest(event.nativeEvent.contentOffset.y)}
}
