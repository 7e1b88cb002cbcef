import {StyleSheet} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'

/** What is wrong with a field, under it and in line with its text, as `DvInput` says it. */
export function FieldError({text}: {text?: string}) {
  if (!text) return null
  return (
    <DvText size="xs" color="danger" accessibilityLiveRegion="polite" style={styles.error}>
      {text}
    </DvText>
  )
}

const styles = StyleSheet.create({error: {paddingVertical: tokens.spacing.xs, paddingHorizontal: tokens.spacing.base}})
