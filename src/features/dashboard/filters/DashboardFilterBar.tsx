import {useState} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {formatShortDay} from '@/core/language/dateOnly'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvFilterChip} from '@/design/controls/DvFilterChip'
import {tokens} from '@/design/theme/tokens'
import {fetchContentIdentities, fetchUserOptions} from '@/features/dashboard/dashboardService'
import {DateRangeSheet} from './DateRangeSheet'
import {FilterPickerSheet} from './FilterPickerSheet'
import {OWNER_OF_TAB, type DashboardFilters, type FilterChoice} from './useDashboardFilters'

const loadIdentities = async () =>
  (await fetchContentIdentities()).map(({id, displayName, platform}) => ({id, name: displayName, detail: platform}))

/** It knows which sheet is open, so that opening one draws nothing of the tab below. */
export function DashboardFilterBar({filters}: {filters: DashboardFilters}) {
  const t = useT()
  const language = useLanguage()
  const [sheet, setSheet] = useState<'date' | 'owner' | 'identity' | null>(null)
  const close = () => setSheet(null)
  const {tab, dateRange, owner, contentIdentity} = filters.state
  const {label, jobFunction} = OWNER_OF_TAB[tab]
  const {preset, startDate, endDate} = dateRange
  const days = preset === 'custom' ? `${formatShortDay(startDate, language)} – ${formatShortDay(endDate, language)}` : t(`dashboard.filter.preset.${preset}`)
  const nameOf = (choice: FilterChoice | null) => choice?.name ?? t('dashboard.filter.all')

  return (
    <>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.bar} contentContainerStyle={styles.chips}>
        <DvFilterChip label={`📅 ${days}`} selected onPress={() => setSheet('date')} />
        <DvFilterChip label={`👤 ${labelled(language, t(label), nameOf(owner))}`} selected={owner !== null} onPress={() => setSheet('owner')} />
        {tab === 'traffic' && (
          <DvFilterChip
            label={`📺 ${labelled(language, t('dashboard.filter.contentIdentity'), nameOf(contentIdentity))}`}
            selected={contentIdentity !== null}
            onPress={() => setSheet('identity')}
          />
        )}
      </ScrollView>
      <DateRangeSheet visible={sheet === 'date'} value={dateRange} onClose={close} onChange={filters.setDateRange} />
      <FilterPickerSheet
        visible={sheet === 'owner'}
        title={t(label)}
        placeholder={t('dashboard.filter.searchOwner')}
        emptyText={t('dashboard.filter.noOwners')}
        load={() => fetchUserOptions(jobFunction)}
        selectedId={owner?.id}
        onClose={close}
        onChange={filters.setOwner}
      />
      <FilterPickerSheet
        visible={sheet === 'identity'}
        title={t('dashboard.filter.contentIdentity')}
        placeholder={t('dashboard.filter.searchIdentity')}
        emptyText={t('dashboard.filter.noIdentities')}
        load={loadIdentities}
        selectedId={contentIdentity?.id}
        onClose={close}
        onChange={filters.setContentIdentity}
      />
    </>
  )
}

const styles = StyleSheet.create({
  bar: {flexGrow: 0, flexShrink: 0},
  chips: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingVertical: tokens.spacing.sm},
})
