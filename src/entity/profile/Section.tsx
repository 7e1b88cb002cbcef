import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** A heading on a record's page, and the cards below it. */
export function Section({title, children}: {title: string; children: ReactNode}) {
  return (
    <View style={styles.section}>
      <DvText variant="caption" weight="semibold" color="title" role="heading">
        {title}
      </DvText>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({section: {gap: tokens.spacing.sm}})
