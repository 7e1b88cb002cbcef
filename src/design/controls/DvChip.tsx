import {Pressable, StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens, type ThemeColors} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DvChipProps {
  label: string
  icon?: IconName
  selected?: boolean
  appearance?: 'subtle' | 'solid'
  size?: 'base' | 'sm'
  onPress?: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

const SIZES = {
  sm: {text: 'xs', icon: 13, padding: {paddingHorizontal: 8, paddingVertical: 4}},
  base: {text: 'sm', icon: 14, padding: {paddingHorizontal: 12, paddingVertical: 6}},
} as const

function chipColors(colors: ThemeColors, selected: boolean, appearance: string) {
  const {primary, primaryText, infoBg, borderColor, textSecondary} = colors
  if (selected && appearance === 'solid') return {background: primary, border: primary, content: primaryText}
  if (selected && appearance === 'subtle') return {background: infoBg, border: primary, content: primary}
  return {background: 'transparent', border: borderColor, content: textSecondary}
}

/** A pill that is switched on and off. */
export function DvChip(props: DvChipProps) {
  const {label, icon, selected = false, appearance = 'subtle', size = 'base', onPress, disabled = false, style} = props
  const colors = useColors()
  const {background, border, content} = chipColors(colors, selected, appearance)
  const {text, icon: iconSize, padding} = SIZES[size]
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      hitSlop={4}
      accessibilityRole="button"
      aria-selected={selected}
      style={({pressed}) => [
        styles.chip,
        padding,
        {backgroundColor: pressed && !disabled && !selected ? colors.bgHover : background, borderColor: border},
        disabled && styles.disabled,
        style,
      ]}
    >
      {icon && <DvIcon name={icon} size={iconSize} color={content} />}
      <DvText variant="caption" size={text} weight="semibold" numberOfLines={1} style={[styles.label, {color: content}]}>
        {label}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    maxWidth: '100%',
    borderRadius: tokens.radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
  },
  disabled: {opacity: 0.5},
  label: {flexShrink: 1},
})
