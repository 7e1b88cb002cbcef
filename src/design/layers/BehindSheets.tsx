import {useLayoutEffect, useRef, type ReactNode} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import {useScreenReaderFocus} from './useScreenReaderFocus'
import {useSheetOrder} from './useSheetOrder'

/** The app itself: while a sheet lies over it, screen readers and the Tab key stay in the sheet. */
export function BehindSheets({children}: {children: ReactNode}) {
  const covered = useSheetOrder(({open}) => open.length > 0)
  // From the first sheet on: at the start the reader finds its place by itself.
  const uncovered = useSheetOrder(({opened, open}) => opened > 0 && open.length === 0)
  const host = useScreenReaderFocus<View>(uncovered)
  useReturnOfFocus(covered)
  return (
    <View
      ref={host}
      // Else Android makes and drops this view as its properties change, and takes all that it holds off the screen for it.
      collapsable={false}
      importantForAccessibility={covered ? 'no-hide-descendants' : 'yes'}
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
