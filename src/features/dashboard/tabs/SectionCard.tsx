import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

export function SectionCard({title, children}: {title: string; children: ReactNode}) {
  return (
    <DvCard style={styles.card}>
      <DvText variant="caption" color="secondary" role="heading" style={styles.title}>
        {title}
      </DvText>
      {children}
    </DvCard>
  )
}

const styles = StyleSheet.create({
  card: {gap: tokens.spacing.sm, marginBottom: tokens.spacing.sm},
  title: {textTransform: 'uppercase', letterSpacing: 0.5},
})
