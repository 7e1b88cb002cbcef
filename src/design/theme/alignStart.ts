import {Platform, type TextStyle} from 'react-native'

/** A browser aligns each text by its first letter; a phone, and with this the browser too, all of them by the layout. */
export const ALIGN_START = Platform.OS === 'web' ? ({textAlign: 'start'} as unknown as TextStyle) : null
