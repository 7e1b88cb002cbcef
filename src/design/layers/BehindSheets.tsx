import {useLayoutEffect, useRef, type ReactNode} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import {useSheetOrder} from './useSheetOrder'

/** The app itself: while a sheet lies over it, screen readers and the Tab key stay in the sheet. */
export function BehindSheets({children}: {children: ReactNode}) {
  const covered = useSheetOrder(({open}) => open > 0)
  useReturnOfFocus(covered)
  return (
    <View
      // Else Android makes and drops this view as its properties change, and takes all that it holds off the screen for it.
      collapsable={false}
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
  const focused = useRef<Element>(null)
  useLayoutEffect(() => {
    if (Platform.OS !== 'web') return
    if (covered) focused.current = document.activeElement
    else if (focused.current instanceof HTMLElement) focused.current.focus({preventScroll: true})
  }, [covered])
}

const styles = StyleSheet.create({fill: {flex: 1}})
