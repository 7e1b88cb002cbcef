import {Pressable, StyleSheet, View} from 'react-native'
import {DvIcon} from '@/design/content/DvIcon'

export interface DvNavBackButtonProps {
  onBack?: () => void
  hideBack?: boolean
}

/** Keeps its place when there is nowhere to go back to, so that titles line up. */
export function DvNavBackButton({onBack, hideBack = false}: DvNavBackButtonProps) {
  if (!onBack || hideBack) return <View style={styles.slot} />
  return (
    <Pressable
      onPress={onBack}
      hitSlop={12}
      accessibilityRole="button"
      accessibilityLabel="Back"
      style={({pressed}) => [styles.slot, pressed && styles.pressed]}
    >
      <DvIcon name="chevron-back" size={24} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  slot: {width: 24, minHeight: 24, alignItems: 'flex-start', justifyContent: 'center'},
  pressed: {opacity: 0.6},
})
