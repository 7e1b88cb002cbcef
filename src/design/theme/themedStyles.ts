import {StyleSheet} from 'react-native'
import type {ThemeColors} from './tokens'
import {useColors} from './useColors'

/**
 * Styles with colours in them, for what is drawn in every row of a list: gives a hook, whose styles are made once for
 * all who use it. A style that is written in place is worked out anew for each piece.
 */
export function themedStyles<Styles extends StyleSheet.NamedStyles<Styles>>(stylesOf: (colors: ThemeColors) => Styles) {
  const made = new WeakMap<ThemeColors, Styles>()
  return function useStyles() {
    const colors = useColors()
    const styles = made.get(colors) ?? StyleSheet.create(stylesOf(colors))
    made.set(colors, styles)
    return styles
  }
}
