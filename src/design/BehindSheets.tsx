import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSheetOrder} from './useSheetOrder'

/** The app itself: while a sheet lies over it, Android's screen reader stays in the sheet. */
export function BehindSheets({children}: {children: ReactNode}) {
  const covered = useSheetOrder(({open}) => open > 0)
  return (
    <View style={styles.fill} importantForAccessibility={covered ? 'no-hide-descendants' : 'auto'}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({fill: {flex: 1}})
