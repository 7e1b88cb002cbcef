import type {ReactNode} from 'react'
import {View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {formatDateTime} from '@/core/language/format'
import {useLanguage} from '@/core/language/useT'
import {cardSurface} from '@/design/content/DvCard'
import {DvStatusTag, type StatusTone} from '@/design/content/DvStatusTag'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

export interface RailPlace {
  isFirst: boolean
  isLast: boolean
}

export interface TimelineTag {
  label: string
  variant: StatusTone
}

interface TimelineEntryProps extends RailPlace {
  dotColor: string
  time?: string
  author?: string
  tags?: TimelineTag[]
  children?: ReactNode
}

/** A card beside the rail, under when and by whom. */
export function TimelineEntry({isFirst, isLast, dotColor, time, author, tags = [], children}: TimelineEntryProps) {
  const styles = useStyles()
  const language = useLanguage()
  return (
    <View role="listitem" style={styles.row}>
      <View style={styles.rail}>
        <View style={[styles.above, !isFirst && styles.line]} />
        <View style={[styles.dot, {backgroundColor: dotColor}]} />
        <View style={[styles.below, !isLast && styles.line]} />
      </View>
      <View accessible style={styles.card}>
        <DvText variant="caption" color="tertiary">
          {dotted(language, formatDateTime(time, language), author)}
        </DvText>
        {tags.length > 0 && (
          <View style={styles.tags}>
            {tags.map((tag, index) => (
              <DvStatusTag key={index} {...tag} appearance="filled" />
            ))}
          </View>
        )}
        {children}
      </View>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  row: {flexDirection: 'row', gap: tokens.spacing.sm},
  rail: {alignItems: 'center'},
  above: {width: 2, height: 18},
  dot: {width: 10, height: 10, borderRadius: 5},
  below: {width: 2, flex: 1},
  line: {backgroundColor: colors.borderColor},
  card: {...cardSurface(colors, {padding: 'md'}), flex: 1, gap: tokens.spacing.sm, marginBottom: tokens.spacing.md},
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.xs},
}))
