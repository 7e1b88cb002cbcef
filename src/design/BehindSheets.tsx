import {useLayoutEffect, type ReactNode} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import {useSheetOrder} from './useSheetOrder'

/** The app itself: while a sheet lies over it, screen readers and the Tab key stay in the sheet. */
export function BehindSheets({children}: {children: ReactNode}) {
  const covered = useSheetOrder(({open}) => open > 0)
  useReturnOfFocus(covered)
  return (
    <View
      importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}
      {...(Platform.OS === 'web' && {inert: covered})}
      style={styles.fill}
    >
      {children}
    </View>
  )
}

/** A browser takes the focus from what is covered, and doesn't give it back by itself. */
function useReturnOfFocus(covered: boolean) {
  useLayoutEffect(() => {
    if (Platform.OS !== 'web' || !covered) return
    const focused = document.activeElement
    return () => {
      if (focused instanceof HTMLElement) focused.focus({preventScroll: true})
    }
  }, [covered])
}

const styles = StyleSheet.create({fill: {flex: 1}})
