import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

/** The foot of a page whose `DvButton`s each have a look of their own; they take `evenWidth`. */
export function ButtonBar({children}: {children: ReactNode}) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  return (
    <View role="toolbar" style={[styles.bar, {paddingBottom: Math.max(bottom, tokens.spacing.sm)}]}>
      {children}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  bar: {
    flexDirection: 'row',
    gap: tokens.spacing.sm,
    paddingTop: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.borderColor,
    backgroundColor: colors.bgCard,
  },
}))
