import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {useDebouncedSearch} from '@/design/lists/useDebouncedSearch'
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
  onCreated: () => void
}

/** Holds what is typed and which sheet is open, so that neither draws the cards or the calendar again. */
export function ScheduleSearchRow({onKeyword, filter, onFilter, onCreated}: ScheduleSearchRowProps) {
  const t = useT()
  const {canCreate} = useAppointmentPermissions()
  const {search, onSearchChange} = useDebouncedSearch(SEARCH_PAUSE_MS, onKeyword)
  const [sheet, setSheet] = useState<'filter' | 'editor' | null>(null)
  const close = () => setSheet(null)

  function created() {
    close()
    onCreated()
  }

  return (
    <View style={styles.row}>
      <DvListSearchBar
        search={search}
        onSearchChange={onSearchChange}
        placeholder={t('schedule.searchPlaceholder')}
        activeFilterCount={countActiveAppointmentFilters(filter)}
        onOpenFilter={() => setSheet('filter')}
        createLabel={t('schedule.new')}
        onCreate={canCreate ? () => setSheet('editor') : undefined}
      />
      <AppointmentFilterSheet visible={sheet === 'filter'} value={filter} onApply={onFilter} onClose={close} />
      <AppointmentEditSheet visible={sheet === 'editor'} mode="create" onClose={close} onSuccess={created} />
    </View>
  )
}

const styles = StyleSheet.create({row: {paddingHorizontal: tokens.spacing.base, paddingVertical: tokens.spacing.sm}})
