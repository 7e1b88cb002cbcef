import {Pressable, StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {useLanguage} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {localizeTagName, type TagRecord} from './tags'

interface TagRowProps {
  tag: TagRecord
  selected: boolean
  disabled: boolean
  onToggle: (id: string) => void
}

/** A tag to tick. */
export function TagRow({tag, selected, disabled, onToggle}: TagRowProps) {
  const language = useLanguage()
  const {primary, primaryText, textTertiary} = useColors()
  const group = localizeTagName(tag.group, language)
  return (
    <Pressable
      role="checkbox"
      aria-checked={selected}
      disabled={disabled}
      onPress={() => onToggle(tag.id)}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.box, selected ? {backgroundColor: primary, borderColor: primary} : {borderColor: textTertiary}]}>
        {selected && <DvIcon name="checkmark" size={16} color={primaryText} />}
      </View>
      {tag.color ? <View style={[styles.dot, {backgroundColor: tag.color}]} /> : null}
      <DvText weight={selected ? 'semibold' : 'regular'} numberOfLines={1} style={styles.text}>
        {localizeTagName(tag.name, language) || tag.id}
      </DvText>
      {group ? (
        <DvText variant="caption" color="tertiary" numberOfLines={1} style={styles.text}>
          {`· ${dotted(language, group)}`}
        </DvText>
      ) : null}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
  pressed: {opacity: 0.6},
  box: {
    width: 20,
    height: 20,
    marginEnd: tokens.spacing.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: tokens.radius.sm,
  },
  dot: {width: 10, height: 10, borderRadius: 5},
  text: {flexShrink: 1},
})
