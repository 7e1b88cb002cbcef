import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** A card of `SettingRow`s, with the name of the group above it. */
export function SettingCard({title, children}: {title?: string; children: ReactNode}) {
  return (
    <View style={styles.group}>
      {Boolean(title) && (
        <DvText role="heading" variant="caption" weight="medium" color="tertiary" style={styles.title}>
          {title}
        </DvText>
      )}
      <DvCard padding="none" shadow="sm" style={styles.card}>
        {children}
      </DvCard>
    </View>
  )
}

const styles = StyleSheet.create({
  group: {gap: tokens.spacing.sm},
  title: {textTransform: 'uppercase', letterSpacing: 0.5, paddingHorizontal: tokens.spacing.xs},
  card: {overflow: 'hidden'},
})
