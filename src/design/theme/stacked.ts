import {Platform, type ViewStyle} from 'react-native'

/** A browser lays out a long column of boxes five times as fast when it isn't flexible. `gap` has no effect in it. */
export const STACKED = Platform.OS === 'web' ? ({display: 'block'} as unknown as ViewStyle) : null
