import {StyleSheet, View} from 'react-native'
import {DvText, type DvTextProps} from '@/design/content/DvText'

/** A figure at the end of a row, whose digits line up with those of the rows around it. */
export function EndFigure({minWidth, ...text}: Omit<DvTextProps, 'style'> & {minWidth: number}) {
  return (
    <View style={[styles.end, {minWidth}]}>
      <DvText {...text} style={styles.digits} />
    </View>
  )
}

const styles = StyleSheet.create({end: {alignItems: 'flex-end'}, digits: {fontVariant: ['tabular-nums']}})
