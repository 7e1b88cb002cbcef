import {StyleSheet, View} from 'react-native'
import type {ToastKind} from '@/core/feedback/toastStore'
import {DvText} from '@/design/content/DvText'
import {dvColors, shadowStyle, tokens} from '@/design/theme/tokens'

export function ToastBar({kind, message}: {kind: ToastKind; message: string}) {
  return (
    <View style={[styles.bar, shadowStyle('lg'), {backgroundColor: dvColors[kind]}]}>
      <DvText style={styles.text}>{message}</DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    borderRadius: tokens.radius.lg,
    paddingVertical: tokens.spacing.md,
    paddingHorizontal: tokens.spacing.base,
  },
  text: {color: tokens.colors.palette.primaryText},
})
