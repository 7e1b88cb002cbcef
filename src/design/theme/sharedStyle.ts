import {StyleSheet, type TextStyle} from 'react-native'

const made = new Map<string, TextStyle>()

/** One style for all pieces that look alike. `key` names all that it depends on, and takes few values. */
export function sharedStyle(key: string, make: () => TextStyle): TextStyle {
  let style = made.get(key)
  if (!style) made.set(key, (style = StyleSheet.create({style: make()}).style))
  return style
}
