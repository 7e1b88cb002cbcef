import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {useDebouncedSearch} from '@/design/lists/useDebouncedSearch'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {tokens} from '@/design/theme/tokens'
import {AppointmentEditSheet} from '@/features/schedule/editor/AppointmentEditSheet'
import {countActiveAppointmentFilters, type AppointmentFilterValue} from '@/features/schedule/filter/appointmentFilter'
import {AppointmentFilterSheet} from '@/features/schedule/filter/AppointmentFilterSheet'
import {useAppointmentPermissions} from '@/features/schedule/useAppointmentPermissions'

const SEARCH_PAUSE_MS = 350

interface ScheduleSearchRowProps {
  onKeyword: (keyword: string) => void
  filter: AppointmentFilterValue
  onFilter: (filter: AppointmentFilterValue) => void
  onCreated: (stored?: true) => void
}

/** Holds what is typed and which sheet is open, so that neither draws the cards or the calendar again. */
export function ScheduleSearchRow({onKeyword, filter, onFilter, onCreated}: ScheduleSearchRowProps) {
  const t = useT()
  const {canCreate} = useAppointmentPermissions()
  const {search, onSearchChange} = useDebouncedSearch(SEARCH_PAUSE_MS, onKeyword)
  const sheets = useOpenSheet<'filter' | 'editor'>()
  return (
    <View style={styles.row}>
      <DvListSearchBar
        search={search}
        onSearchChange={onSearchChange}
        placeholder={t('schedule.searchPlaceholder')}
        activeFilterCount={countActiveAppointmentFilters(filter)}
        onOpenFilter={() => sheets.open('filter')}
        createLabel={t('schedule.new')}
        onCreate={canCreate ? () => sheets.open('editor') : undefined}
      />
      <AppointmentFilterSheet {...sheets.propsOf('filter')} value={filter} onApply={onFilter} />
      <AppointmentEditSheet {...sheets.propsOf('editor')} mode="create" onSuccess={onCreated} />
    </View>
  )
}

const styles = StyleSheet.create({row: {paddingHorizontal: tokens.spacing.base, paddingVertical: tokens.spacing.sm}})
