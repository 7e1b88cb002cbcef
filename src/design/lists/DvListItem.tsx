import type {ReactNode} from 'react'
import Ionicons from '@expo/vector-icons/Ionicons'
import {StyleSheet, View} from 'react-native'
import {isRunningRTL} from '@/platform/screen/direction'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface DvListItemProps {
  title: string
  subtitle?: string
  meta?: ReactNode
  statusTag?: ReactNode
  leading?: ReactNode
  showChevron?: boolean
  onPress?: () => void
  footer?: ReactNode
}

/** A row on a card of its own. */
export function DvListItem(props: DvListItemProps) {
  const {title, subtitle, meta, statusTag, leading, showChevron = true, onPress, footer} = props
  const {textTertiary} = useColors()
  return (
    <DvCard shadow="sm" onPress={onPress}>
      <View style={styles.row}>
        {leading != null && <View style={styles.leading}>{leading}</View>}
        <View style={styles.body}>
          <View style={styles.titleRow}>
            <DvText weight="semibold" numberOfLines={1} style={styles.title}>
              {title}
            </DvText>
            {statusTag != null && <View style={styles.status}>{statusTag}</View>}
          </View>
          {Boolean(subtitle) && (
            <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.subtitle}>
              {subtitle}
            </DvText>
          )}
          {meta != null && <View style={styles.meta}>{meta}</View>}
        </View>
        {showChevron && onPress && (
          <Ionicons
            aria-hidden
            name={isRunningRTL() ? 'chevron-back' : 'chevron-forward'}
            size={18}
            color={textTertiary}
            style={styles.chevron}
          />
        )}
      </View>
      {footer != null && <View style={styles.footer}>{footer}</View>}
    </DvCard>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center'},
  leading: {marginEnd: tokens.spacing.md},
  body: {flex: 1, minWidth: 0},
  titleRow: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  title: {flex: 1},
  // A long status leaves room for the title.
  status: {maxWidth: '40%'},
  subtitle: {marginTop: 2},
  meta: {marginTop: tokens.spacing.xs},
  chevron: {marginStart: tokens.spacing.sm},
  footer: {
    marginTop: tokens.spacing.sm,
    paddingTop: tokens.spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: tokens.colors.light.divider,
  },
})
