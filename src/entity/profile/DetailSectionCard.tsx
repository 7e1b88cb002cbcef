import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {InfoRow} from './InfoCard'
import {Section} from './Section'

interface DetailSectionCardProps {
  title?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

export function DetailSectionCard({title, style, children}: DetailSectionCardProps) {
  const styles = useStyles()
  const card = <DvCard style={[styles.card, style]}>{children}</DvCard>
  return title ? <Section title={title}>{card}</Section> : card
}

/** A row for each fact that has a value, and no card when none has. */
export function FactsCard({facts}: {facts: [label: string, value: string | null | undefined][]}) {
  const known = facts.filter(([, value]) => value)
  if (known.length === 0) return null
  return (
    <DetailSectionCard>
      {known.map(([label, value]) => (
        <InfoRow key={label} label={label} value={value} />
      ))}
    </DetailSectionCard>
  )
}

/** The quiet line of a section: under a row's name, or in the place of rows. */
export function SectionCaption({children}: {children: ReactNode}) {
  return (
    <DvText variant="caption" color="tertiary">
      {children}
    </DvText>
  )
}

/** One of a section's entries that take several lines each: a line parts it from the one before. */
export function SectionEntry({isFirst, children}: {isFirst: boolean; children: ReactNode}) {
  const styles = useStyles()
  return <View style={!isFirst && styles.parted}>{children}</View>
}

const useStyles = themedStyles(colors => ({
  card: {gap: tokens.spacing.sm},
  parted: {
    marginTop: tokens.spacing.xs,
    paddingTop: tokens.spacing.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderColor,
  },
}))
