import {StyleSheet} from 'react-native'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

/** The summary's cards are made of rows from edge to edge. */
export const useRowStyles = themedStyles(colors => ({
  card: {overflow: 'hidden'},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: 48,
    paddingVertical: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.md,
  },
  divided: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.borderColor},
  pressed: {backgroundColor: colors.bgHover},
  fill: {flex: 1},
}))
