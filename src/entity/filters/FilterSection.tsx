import type {ReactNode} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** One control of a filter under its name. */
export function FilterSection({title, children}: {title: string; children: ReactNode}) {
  return (
    // On Android a named container would be read as one piece, without its texts.
    <View role="group" aria-label={Platform.OS === 'web' ? title : undefined} style={styles.section}>
      <DvText variant="caption" weight="semibold">
        {title}
      </DvText>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({section: {gap: tokens.spacing.sm}})
