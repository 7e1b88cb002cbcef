import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {tokens} from '@/design/theme/tokens'

/** Tells what was tapped on a map. */
export function SelectionBar({onClose, children}: {onClose: () => void; children: ReactNode}) {
  const t = useT()
  return (
    <DvCard padding="xs" role="status" aria-live="polite" style={styles.bar}>
      <View style={styles.told}>{children}</View>
      <DvIconButton icon="close" size={18} label={t('common.clear')} onPress={onClose} />
    </DvCard>
  )
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', alignItems: 'center'},
  told: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, marginStart: tokens.spacing.md},
})
