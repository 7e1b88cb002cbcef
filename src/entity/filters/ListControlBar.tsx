import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

interface ListControlBarProps {
  /** "420 total", once it is known. */
  totalText?: string
  /** The dropdowns. */
  children: ReactNode
}

/** The row below a list's search field. */
export function ListControlBar({totalText, children}: ListControlBarProps) {
  return (
    <View style={styles.row}>
      {children}
      {Boolean(totalText) && (
        <DvText variant="caption" color="tertiary" style={styles.total}>
          {totalText}
        </DvText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  total: {flexShrink: 0, marginStart: 'auto', fontVariant: ['tabular-nums']},
})
