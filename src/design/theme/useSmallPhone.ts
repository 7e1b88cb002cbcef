import {useWindowDimensions} from 'react-native'

const USUAL_WIDTH = 360

/** Whether the window is narrower than that of a usual phone. */
export function useSmallPhone() {
  return useWindowDimensions().width < USUAL_WIDTH
}
