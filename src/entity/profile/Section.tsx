import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** A heading on a record's page, and the cards below it. */
export function Section({title, subtitle, children}: {title: string; subtitle?: string; children: ReactNode}) {
  return (
    <View style={styles.section}>
      <DvText variant="caption" weight="semibold" color="title" role="heading">
        {title}
      </DvText>
      {Boolean(subtitle) && (
        <DvText variant="caption" size="xs" color="tertiary" style={styles.subtitle}>
          {subtitle}
        </DvText>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({section: {gap: tokens.spacing.sm}, subtitle: {marginTop: -tokens.spacing.sm}})
