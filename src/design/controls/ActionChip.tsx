import {Pressable, StyleSheet} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface ActionChipProps {
  icon: IconName
  label: string
  onPress: () => void
  disabled?: boolean
}

/** A small pill that does something; `DvChip` is the one that is switched on and off. */
export function ActionChip({icon, label, onPress, disabled = false}: ActionChipProps) {
  const {primary, bgCard, bgHover, borderColor} = useColors()
  return (
    <Pressable
      onPress={() => onPress()}
      disabled={disabled}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel={label}
      style={({pressed}) => [styles.chip, {backgroundColor: pressed ? bgHover : bgCard, borderColor}, disabled && styles.disabled]}
    >
      <DvIcon name={icon} size={13} color={primary} />
      <DvText variant="caption" weight="semibold" color="brand">
        {label}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    paddingHorizontal: 10,
    paddingVertical: tokens.spacing.xs,
    borderRadius: tokens.radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
  },
  disabled: {opacity: 0.5},
})
