import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

interface SectionProps {
  title: string
  subtitle?: string
  /** At the end of the heading's line, such as a link. */
  action?: ReactNode
  children: ReactNode
}

/** A heading on a record's page, and the cards below it. */
export function Section({title, subtitle, action, children}: SectionProps) {
  const heading = (
    <DvText variant="caption" weight="semibold" color="title" role="heading">
      {title}
    </DvText>
  )
  return (
    <View style={styles.section}>
      {action ? (
        <View style={styles.line}>
          {heading}
          {action}
        </View>
      ) : (
        heading
      )}
      {Boolean(subtitle) && (
        <DvText variant="caption" size="xs" color="tertiary" style={styles.subtitle}>
          {subtitle}
        </DvText>
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  section: {gap: tokens.spacing.sm},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  subtitle: {marginTop: -tokens.spacing.sm},
})
