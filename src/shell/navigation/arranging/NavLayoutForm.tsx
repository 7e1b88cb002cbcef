import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {SettingCard} from '@/shell/account/settings/SettingCard'
import {SettingRow} from '@/shell/account/settings/SettingRow'
import type {NavModule} from '@/shell/navigation/navModules'
import type {NavLayoutDraft} from './useNavLayoutDraft'

/** What is chosen next: a place of the bottom bar, or the shortcuts. */
export type PickerTarget = 0 | 1 | 'shortcuts'

const EMPTY_SLOT = 'ellipse-outline'

interface NavLayoutFormProps {
  draft: NavLayoutDraft
  /** Without it nothing can be chosen. */
  onPick?: (target: PickerTarget) => void
}

export function NavLayoutForm({draft, onPick}: NavLayoutFormProps) {
  const t = useT()
  const {slots, shortcuts, shortcutKeys} = draft
  const nameOf = (module?: NavModule) => module && t(`more.moduleItems.${module.key}`)
  return (
    <>
      <BarPreview slots={slots} />
      <SettingCard>
        {([0, 1] as const).map(position => (
          <SettingRow
            key={position}
            icon={slots[position]?.tabIconOutline ?? EMPTY_SLOT}
            iconTone="brand"
            title={t('navLayout.slotLabel', {index: position + 1})}
            value={nameOf(slots[position])}
            showChevron
            onPress={onPick && (() => onPick(position))}
          />
        ))}
      </SettingCard>
      <SettingCard title={t('navLayout.homeSectionTitle')}>
        <SettingRow
          icon="apps-outline"
          title={t('navLayout.pickShortcuts')}
          subtitle={t('navLayout.homeSectionHint')}
          value={
            shortcutKeys.length > 0
              ? t('navLayout.selectedCount', {count: shortcutKeys.length})
              : t('navLayout.noneSelected')
          }
          showChevron
          onPress={onPick && (() => onPick('shortcuts'))}
        />
      </SettingCard>
      {shortcuts.length > 0 && (
        <View style={styles.chips}>
          {shortcuts.map(module => (
            <ShortcutChip key={module.key} icon={module.tabIconOutline} name={nameOf(module)} />
          ))}
        </View>
      )}
    </>
  )
}

function ShortcutChip({icon, name}: {icon: IconName; name?: string}) {
  const {bgHover, textSecondary} = useColors()
  return (
    <View style={[styles.chip, {backgroundColor: bgHover}]}>
      <DvIcon name={icon} size={14} color={textSecondary} />
      <DvText variant="caption" color="secondary">
        {name}
      </DvText>
    </View>
  )
}

/** The bottom bar as it will be. */
function BarPreview({slots: [first, second]}: Pick<NavLayoutDraft, 'slots'>) {
  const t = useT()
  return (
    <DvCard padding="sm" shadow="sm" style={styles.preview}>
      <View style={styles.cells}>
        <PreviewCell icon="home" label={t('tabs.home')} />
        <SlotCell module={first} />
        <PreviewCell icon="mic" label={t('tabs.voiceRecord')} />
        <SlotCell module={second} />
        <PreviewCell icon="grid" label={t('tabs.more')} />
      </View>
      <DvText variant="caption" color="tertiary" style={styles.centred}>
        {t('navLayout.lockedHint')}
      </DvText>
    </DvCard>
  )
}

function SlotCell({module}: {module?: NavModule}) {
  const t = useT()
  return <PreviewCell own icon={module?.tabIcon ?? EMPTY_SLOT} label={module && t(`more.moduleItems.${module.key}`)} />
}

function PreviewCell({icon, label, own = false}: {icon: IconName; label?: string; own?: boolean}) {
  const {primary, primaryText, bgHover, textTertiary} = useColors()
  return (
    <View style={styles.cell}>
      <View style={[styles.circle, {backgroundColor: own ? primary : bgHover}]}>
        <DvIcon name={icon} size={16} color={own ? primaryText : textTertiary} />
      </View>
      <DvText size="2xs" color={own ? 'primary' : 'tertiary'} numberOfLines={2} style={styles.centred}>
        {label}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  preview: {gap: tokens.spacing.md, paddingVertical: tokens.spacing.base},
  cells: {flexDirection: 'row'},
  cell: {flex: 1, alignItems: 'center', gap: tokens.spacing.xs, minWidth: 0},
  circle: {width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center'},
  centred: {textAlign: 'center'},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: 6,
    borderRadius: tokens.radius.pill,
  },
})
