/*
 * Draws one card for a place: an optional number badge, the name, the distance, and the buttons
 * passed as children. For a screen reader the card is a single element, and what its buttons do is
 * offered through `actions` instead. A caller therefore has to keep `actions` in step with the
 * children, or a button has no spoken counterpart.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {useLanguage} from '@/core/language/useT'
import {cardSurface} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {spokenActions, type SpokenAction} from '@/design/lists/spokenActions'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {formatDistance} from './distance'

interface PointCardProps {
  name: string
  /**
   * Null or left out reads as a dash, not as zero.
   */
  metres?: number | null
  /** Of a stop. */
  number?: number
  /** Its buttons. */
  children: ReactNode
  /** What its buttons can do now, for a screen reader. */
  actions: SpokenAction[]
  /** What a button shows that can do nothing. */
  hint?: string
}

export function PointCard({name, metres, number, children, actions, hint}: PointCardProps) {
  const styles = useStyles()
  return (
    <View accessible accessibilityHint={hint} {...spokenActions(actions)} style={styles.card}>
      {number !== undefined && (
        <View style={styles.badge}>
          <DvText variant="caption" weight="semibold" style={styles.number}>
            {number}
          </DvText>
        </View>
      )}
      <View style={styles.texts}>
        <DvText weight="medium" color="title" numberOfLines={1}>
          {name}
        </DvText>
        <DvText variant="caption" color="secondary">
          {formatDistance(metres, useLanguage())}
        </DvText>
      </View>
      <View importantForAccessibility="no-hide-descendants" style={styles.buttons}>
        {children}
      </View>
    </View>
  )
}

/**
 * The badge has least sizes rather than fixed ones, so a longer number widens it. `texts` takes
 * the width that is left and, with `minWidth: 0`, may shrink below its content, so a long name is
 * cut and the buttons keep their room.
 */
const useStyles = themedStyles(colors => ({
  card: {
    ...cardSurface(colors, {padding: 'xs'}),
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: tokens.spacing.md,
    marginBottom: tokens.spacing.sm,
  },
  badge: {
    minWidth: 26,
    minHeight: 26,
    marginEnd: tokens.spacing.sm,
    borderRadius: tokens.radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  buttons: {flexDirection: 'row', alignItems: 'center'},
  number: {color: colors.primaryText},
  texts: {flex: 1, minWidth: 0, paddingVertical: tokens.spacing.xs},
}))
