import {useState} from 'react'
import {Pressable, ScrollView, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {Tint} from '@/design/content/Tint'
import {SaveSheetFrame} from '@/design/sheets/SaveSheetFrame'
import {useOpening} from '@/design/sheets/useOpening'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {SnoozeOptionKey} from './computeSnoozeUntil'

/**
 * Shown in this order. The keys must belong to `SnoozeOptionKey`, or `setChoice` below won't
 * compile; a new option needs its key there as well as its two texts.
 */
const SNOOZE_OPTIONS = [
  {key: '1h', icon: 'time-outline', label: 'home.todo.snooze1h', hint: 'home.todo.snooze1hHint'},
  {key: 'tonight', icon: 'moon-outline', label: 'home.todo.snoozeTonight', hint: 'home.todo.snoozeTonightHint'},
  {key: 'tomorrow', icon: 'sunny-outline', label: 'home.todo.snoozeTomorrow', hint: 'home.todo.snoozeTomorrowHint'},
] as const

interface SnoozeSheetProps {
  visible: boolean
  onClose: () => void
  /**
   * Called with a key that was really chosen, never with null: `onSave` checks again, which also
   * narrows the type.
   */
  onConfirm: (key: SnoozeOptionKey) => void
}

export function SnoozeSheet({visible, onClose, onConfirm}: SnoozeSheetProps) {
  const t = useT()
  const styles = useStyles()
  const {primary, textSecondary, textTertiary} = useColors()
  const [choice, setChoice] = useState<SnoozeOptionKey | null>(null)
  // The component keeps its state while `visible` is false, so without this reset the choice from
  // an earlier opening could be confirmed by mistake.
  useOpening(visible, () => setChoice(null))
  return (
    <SaveSheetFrame
      visible={visible}
      onClose={onClose}
      title={t('home.todo.snoozeTitle')}
      maxHeight="50%"
      saving={false}
      saveText={t('common.confirm')}
      saveDisabled={!choice}
      onSave={() => choice && onConfirm(choice)}
    >
      <ScrollView role="radiogroup" aria-label={t('home.todo.snoozeTitle')} contentContainerStyle={styles.options}>
        {SNOOZE_OPTIONS.map(({key, icon, label, hint}) => {
          // Drives the tint, the colours and the radio icon as well as `aria-checked`, so what is
          // seen and what is read aloud agree.
          const chosen = key === choice
          return (
            <Pressable
              key={key}
              accessibilityRole="radio"
              aria-checked={chosen}
              onPress={() => setChoice(key)}
              style={[styles.row, chosen && styles.chosen]}
            >
              {chosen && <Tint color={primary} />}
              <View style={styles.iconBox}>
                <DvIcon name={icon} size={18} color={chosen ? primary : textSecondary} />
              </View>
              <View style={styles.texts}>
                <DvText weight="medium" color={chosen ? 'brand' : 'primary'}>
                  {t(label)}
                </DvText>
                <DvText variant="caption" color="tertiary">
                  {t(hint)}
                </DvText>
              </View>
              <DvIcon
                name={chosen ? 'radio-button-on' : 'radio-button-off'}
                size={20}
                color={chosen ? primary : textTertiary}
              />
            </Pressable>
          )
        })}
      </ScrollView>
    </SaveSheetFrame>
  )
}

/**
 * `chosen` is applied after `row` and overrides only the border's colour, so a row doesn't change
 * size when picked. The row's `overflow` clips the tint to its rounded corners. An icon box of 36
 * with a radius of 18 is a circle; with a padding of 6 above and below, a row is at least 48 high
 * inside its border.
 */
const useStyles = themedStyles(colors => ({
  options: {gap: tokens.spacing.sm, paddingVertical: tokens.spacing.sm},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    paddingVertical: 6,
    paddingHorizontal: tokens.spacing.md,
    borderWidth: 1,
    borderColor: colors.borderColor,
    borderRadius: tokens.radius.card,
    overflow: 'hidden',
  },
  chosen: {borderColor: colors.primary},
  iconBox: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.bgHover,
  },
  texts: {flex: 1},
}))
