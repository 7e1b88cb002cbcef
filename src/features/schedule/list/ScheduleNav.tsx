import {Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvNavBackButton} from '@/design/pages/DvNavBackButton'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {AppointmentType} from '@/features/schedule/appointmentService'
import {useModuleNavBack} from '@/shell/navigation/useModuleNavBack'
import {SCHEDULE_MODES, type ScheduleMode} from './useScheduleViewPreference'

export type TypeTab = AppointmentType | 'all'

const MODES = {
  list: {icon: 'list', label: 'schedule.viewList'},
  calendar: {icon: 'calendar-outline', label: 'schedule.viewCalendar'},
} as const

interface ScheduleNavProps {
  type: TypeTab
  onTypeChange: (type: TypeTab) => void
  mode: ScheduleMode
  onModeChange: (mode: ScheduleMode) => void
}

export function ScheduleNav({type, onTypeChange, mode, onModeChange}: ScheduleNavProps) {
  const t = useT()
  const styles = useStyles()
  const {primary, textSecondary} = useColors()
  const {onBack, hideBack} = useModuleNavBack()
  return (
    <View style={styles.nav}>
      {!hideBack && <DvNavBackButton onBack={onBack} />}
      <DvSegmentedTabs
        variant="underline"
        density="sm"
        value={type}
        options={[
          {value: 'all', label: t('schedule.allTypes')},
          {value: 'task', label: t('schedule.type.task')},
          {value: 'meeting', label: t('schedule.type.meeting')},
        ]}
        onChange={onTypeChange}
        style={styles.tabs}
      />
      <View role="tablist" style={styles.modes}>
        {SCHEDULE_MODES.map(each => (
          <Pressable
            key={each}
            role="tab"
            aria-label={t(MODES[each].label)}
            aria-selected={each === mode}
            hitSlop={{top: 8, bottom: 8}}
            onPress={() => onModeChange(each)}
            style={[styles.mode, each === mode && styles.raised]}
          >
            <DvIcon name={MODES[each].icon} size={18} color={each === mode ? primary : textSecondary} />
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const {spacing, radius} = tokens

const useStyles = themedStyles(colors => ({
  nav: {flexDirection: 'row', alignItems: 'center', gap: spacing.xs, paddingHorizontal: spacing.base},
  tabs: {flex: 1},
  modes: {flexDirection: 'row', padding: 2, borderRadius: radius.lg, backgroundColor: colors.bgHover},
  mode: {width: 34, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: radius.md},
  raised: {backgroundColor: colors.bgCard, ...tokens.shadow.xs},
}))
