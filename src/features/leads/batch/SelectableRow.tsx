import type {ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface SelectableRowProps {
  label: string
  selected: boolean
  onToggle: () => void
  children: ReactNode
}

/** Makes a card one checkbox: nothing inside it takes a touch. */
export function SelectableRow({label, selected, onToggle, children}: SelectableRowProps) {
  const {primary, textTertiary} = useColors()
  return (
    <Pressable role="checkbox" aria-checked={selected} aria-label={label} onPress={onToggle} style={styles.row}>
      <DvIcon name={selected ? 'checkmark-circle' : 'ellipse-outline'} size={24} color={selected ? primary : textTertiary} />
      <View aria-hidden style={styles.card}>
        {children}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, pointerEvents: 'box-only'},
  card: {flex: 1, pointerEvents: 'none'},
})
