import {Pressable, StyleSheet} from 'react-native'
import {useRuntimeText} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {TodoAction} from './todoService'
import {useDangerText} from './useDangerText'

export function TextActionButton({action, main, onPress}: {action: TodoAction; main: boolean; onPress: () => void}) {
  const text = useRuntimeText()
  const {primaryStrong, textSecondary} = useColors()
  const dangerText = useDangerText()
  const danger = action.danger === true || action.type === 'reject' || action.type === 'dismiss'
  const color = danger ? dangerText : main ? primaryStrong : textSecondary
  return (
    <Pressable onPress={onPress} accessibilityRole="button" style={({pressed}) => [styles.button, pressed && styles.pressed]}>
      <DvText weight={main && !danger ? 'semibold' : 'medium'} numberOfLines={1} style={{color}}>
        {text(action.labelKey)}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {flexShrink: 1, justifyContent: 'center', minHeight: tokens.touchTarget.min, paddingHorizontal: tokens.spacing.md},
  pressed: {opacity: 0.6},
})
