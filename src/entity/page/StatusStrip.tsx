import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

interface StatusStripProps {
  label: string
  /** A score or an amount, before the tag. */
  figure?: string | null
  /** The record's status tag. */
  children: ReactNode
}

/** The line under a page's title that says where its record stands. */
export function StatusStrip({label, figure, children}: StatusStripProps) {
  const styles = useStyles()
  return (
    <View style={styles.strip}>
      <DvText variant="caption" color="tertiary" style={styles.label}>
        {label}
      </DvText>
      {figure ? (
        <DvText variant="caption" weight="semibold" color="secondary" style={styles.figure}>
          {figure}
        </DvText>
      ) : null}
      <View style={styles.tag}>{children}</View>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
    paddingVertical: tokens.spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.divider,
    backgroundColor: colors.bgCard,
  },
  label: {flexGrow: 1},
  figure: {flexShrink: 1, fontVariant: ['tabular-nums']},
  tag: {maxWidth: '50%'},
}))
