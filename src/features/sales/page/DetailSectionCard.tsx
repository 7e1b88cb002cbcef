import type {ReactNode} from 'react'
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {InfoRow} from '@/entity/profile/InfoCard'
import {Section} from '@/entity/profile/Section'

interface DetailSectionCardProps {
  title?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

export function DetailSectionCard({title, style, children}: DetailSectionCardProps) {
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

const styles = StyleSheet.create({card: {gap: tokens.spacing.sm}})
