import type {ReactNode} from 'react'
import {Platform, StyleSheet, View, type TextStyle} from 'react-native'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvPlainInput, type DvPlainInputProps} from '@/design/inputs/DvPlainInput'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

/** The input with the buttons beside it. */
export function ComposerRow({children}: {children: ReactNode}) {
  return <View style={styles.row}>{children}</View>
}

// A phone's field grows with its text by itself.
export const GROWING = Platform.OS === 'web' ? ({fieldSizing: 'content'} as TextStyle) : null

export function ComposerInput(props: DvPlainInputProps) {
  return (
    <View style={styles.field}>
      <DvPlainInput {...props} multiline style={[styles.input, GROWING]} />
    </View>
  )
}

interface SendButtonProps {
  label: string
  text: string
  busy: boolean
  onPress: () => void
}

export function SendButton({label, text, busy, onPress}: SendButtonProps) {
  const {primary, primaryText, textTertiary} = useColors()
  const hasText = text.trim() !== ''
  return (
    <DvIconButton
      icon="send"
      size={20}
      label={label}
      color={hasText ? primaryText : textTertiary}
      disabled={!hasText || busy}
      onPress={() => onPress()}
      style={hasText && {backgroundColor: primary}}
    />
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: tokens.spacing.sm, paddingBottom: tokens.spacing.sm},
  field: {flex: 1, marginHorizontal: tokens.spacing.xs},
  input: {maxHeight: 108, paddingVertical: 13, lineHeight: 20},
})
