import {StyleSheet, View} from 'react-native'
import type {ToastKind} from '@/core/toastStore'
import {DvText} from './DvText'
import {dvColors, shadowStyle, tokens} from './tokens'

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
