import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvPlainInput} from '@/design/inputs/DvPlainInput'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useSearchHint} from './useSearchHint'

export interface DvListSearchBarProps {
  search: string
  /** Hears every keystroke; `useDebouncedSearch` waits for the pause. */
  onSearchChange: (text: string) => void
  placeholder: string
  activeFilterCount?: number
  onOpenFilter?: () => void
  /** What the filter's button is called, instead of "Filter". */
  filterLabel?: string
  onCreate?: () => void
  /** What the add button is called, instead of "Add". */
  createLabel?: string
  /** Starts the ticking of several rows. */
  onEnterSelection?: () => void
  onOpenMore?: () => void
}

const SQUARE = 36

export function DvListSearchBar(props: DvListSearchBarProps) {
  const {search, onSearchChange, placeholder, activeFilterCount, onOpenFilter} = props
  const {onCreate, createLabel, onEnterSelection, onOpenMore} = props
  const t = useT()
  const buttons = [onOpenFilter, onCreate, onEnterSelection, onOpenMore].filter(Boolean).length
  const hint = useSearchHint(placeholder, 2 * tokens.spacing.base + buttons * (SQUARE + tokens.spacing.sm))
  return (
    <View style={styles.row}>
      <View style={styles.field}>
        <DvPlainInput
          compact
          icon="search"
          value={search}
          onChangeText={onSearchChange}
          placeholder={hint}
          accessibilityLabel={placeholder}
          returnKeyType="search"
          autoCorrect={false}
          trailing={search !== '' && <ClearButton onPress={() => onSearchChange('')} />}
        />
      </View>
      {onOpenFilter && (
        <SquareButton
          icon="funnel-outline"
          size={18}
          label={props.filterLabel ?? t('common.filter')}
          count={activeFilterCount}
          onPress={onOpenFilter}
        />
      )}
      {onCreate && <SquareButton icon="add" size={22} label={createLabel ?? t('map.route.add')} onPress={onCreate} />}
      {onEnterSelection && (
        <SquareButton icon="checkbox-outline" size={18} label={t('leads.batch.enter')} onPress={onEnterSelection} />
      )}
      {onOpenMore && (
        <SquareButton icon="ellipsis-horizontal" size={20} label={t('common.more')} onPress={onOpenMore} />
      )}
    </View>
  )
}

function ClearButton({onPress}: {onPress: () => void}) {
  const t = useT()
  const {textTertiary} = useColors()
  return (
    <Pressable onPress={onPress} hitSlop={8} accessibilityRole="button" accessibilityLabel={t('common.clear')}>
      <DvIcon name="close-circle" size={16} color={textTertiary} />
    </Pressable>
  )
}

interface SquareButtonProps {
  icon: IconName
  size: number
  label: string
  /** Above 0 the button stands out and wears the number. */
  count?: number
  onPress: () => void
}

function SquareButton({icon, size, label, count = 0, onPress}: SquareButtonProps) {
  const {primary, primaryText, borderColor, textPrimary, bgHover} = useColors()
  const active = count > 0
  return (
    <Pressable
      onPress={onPress}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel={active ? `${label} (${count})` : label}
      style={({pressed}) => [
        styles.square,
        {borderColor: active ? primary : borderColor},
        pressed && {backgroundColor: bgHover},
      ]}
    >
      <DvIcon name={icon} size={size} color={active ? primary : textPrimary} />
      {active && (
        <View style={[styles.badge, {backgroundColor: primary}]}>
          <DvText size="2xs" weight="semibold" style={[styles.count, {color: primaryText}]}>
            {count}
          </DvText>
        </View>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  field: {flex: 1},
  square: {
    width: SQUARE,
    height: SQUARE,
    borderRadius: tokens.radius.md,
    borderWidth: StyleSheet.hairlineWidth,
    alignItems: 'center',
    justifyContent: 'center',
  },
  badge: {
    position: 'absolute',
    top: -4,
    end: -4,
    minWidth: 16,
    minHeight: 16,
    borderRadius: 8,
    paddingHorizontal: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: {lineHeight: 14},
})
