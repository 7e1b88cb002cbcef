import {Pressable, ScrollView, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {NavModule} from '@/shell/navigation/navModules'

interface NavSlotPickerSheetProps {
  visible: boolean
  title: string
  modules: readonly NavModule[]
  /** Any number may be chosen; the sheet stays open. */
  multi?: boolean
  selected: readonly string[]
  /** This one can't be chosen; `takenHint` says why. */
  takenByOtherSlot?: string
  takenHint?: string
  onClose: () => void
  onChange: (key: string) => void
}

export function NavSlotPickerSheet(props: NavSlotPickerSheetProps) {
  const {visible, title, modules, multi = false, selected, takenByOtherSlot, takenHint, onClose, onChange} = props
  return (
    <DvBottomSheet visible={visible} onClose={onClose} title={title} maxHeight="80%" contentStyle={styles.body}>
      <ScrollView role={multi ? 'group' : 'radiogroup'} aria-label={title} showsVerticalScrollIndicator={false}>
        {modules.map((module, index) => (
          <ModuleRow
            key={module.key}
            module={module}
            role={multi ? 'checkbox' : 'radio'}
            chosen={selected.includes(module.key)}
            disabledHint={module.key === takenByOtherSlot ? takenHint : undefined}
            isFirst={index === 0}
            onPress={() => onChange(module.key)}
          />
        ))}
      </ScrollView>
    </DvBottomSheet>
  )
}

interface ModuleRowProps {
  module: NavModule
  role: 'checkbox' | 'radio'
  chosen: boolean
  disabledHint?: string
  isFirst: boolean
  onPress: () => void
}

function ModuleRow({module, role, chosen, disabledHint, isFirst, onPress}: ModuleRowProps) {
  const t = useT()
  const {primary, primaryText, bgHover, textSecondary, divider} = useColors()
  const disabled = disabledHint !== undefined
  const hint = disabledHint ?? (module.presentation === 'fullscreen' ? t('navLayout.opensFullscreen') : undefined)
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      accessibilityRole={role}
      aria-checked={chosen}
      style={({pressed}) => [
        styles.row,
        {borderTopColor: divider, backgroundColor: pressed ? bgHover : undefined},
        isFirst && styles.first,
        disabled && styles.disabled,
      ]}
    >
      <View style={[styles.circle, {backgroundColor: chosen ? primary : bgHover}]}>
        <DvIcon name={module.tabIconOutline} size={18} color={chosen ? primaryText : textSecondary} />
      </View>
      <View style={styles.names}>
        <DvText color={disabled ? 'tertiary' : 'primary'}>{t(`more.moduleItems.${module.key}`)}</DvText>
        {hint && (
          <DvText variant="caption" color="tertiary">
            {hint}
          </DvText>
        )}
      </View>
      {chosen && <DvIcon name="checkmark" size={20} color={primary} />}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // The rows reach to the edges of the sheet, and so does the colour of the pressed one.
  body: {paddingHorizontal: 0},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    minHeight: 56,
    paddingVertical: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  first: {borderTopWidth: 0},
  disabled: {opacity: 0.5},
  circle: {width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center'},
  names: {flex: 1, gap: 2},
})
