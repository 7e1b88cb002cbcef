import {StyleSheet, View} from 'react-native'
import {usePartnershipPermissions} from '@/core/identity/usePartnershipPermissions'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvListSearchBar, type DvListSearchBarProps} from '@/design/lists/DvListSearchBar'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {tokens} from '@/design/theme/tokens'
import {PartnerEditSheet} from '@/features/dispatch/partners/form/PartnerEditSheet'
import {PARTNER_STATUSES} from '@/features/dispatch/partnershipService'
import {countActivePartnerFilters, PartnerFilterSheet, type PartnerFilterValue} from './PartnerFilterSheet'

interface PartnerListHeaderProps extends Pick<DvListSearchBarProps, 'search' | 'onSearchChange'> {
  providerId: string
  /** "all" or a status. */
  tab: string
  onTabChange: (tab: string) => void
  filter: PartnerFilterValue
  onFilterChange: (filter: PartnerFilterValue) => void
  /** None while there are no rows to count. */
  total: number | null
  onCreated: () => void
}

/** The statuses, the search row and the total. Their sheets are opened here, so that the list hears nothing of it. */
export function PartnerListHeader(props: PartnerListHeaderProps) {
  const {providerId, tab, onTabChange, filter, onFilterChange, total, onCreated, ...searchBar} = props
  const t = useT()
  const {canCreate} = usePartnershipPermissions()
  const {open, propsOf} = useOpenSheet<'filter' | 'create'>()
  const tabs = [
    {value: 'all', label: t('partners.allStatuses')},
    ...PARTNER_STATUSES.map(value => ({value, label: t(`partners.status.${value}`)})),
  ]
  return (
    <View style={styles.header}>
      <DvSegmentedTabs scrollable density="md" value={tab} options={tabs} onChange={onTabChange} />
      <DvListSearchBar
        {...searchBar}
        placeholder={t('partners.searchPlaceholder')}
        filterLabel={t('partners.filter.title')}
        activeFilterCount={countActivePartnerFilters(filter)}
        onOpenFilter={() => open('filter')}
        createLabel={t('partners.createTitle')}
        onCreate={canCreate ? () => open('create') : undefined}
      />
      {/* Its line stays, or the rows would jump at each load. */}
      <DvText variant="caption" color="tertiary">
        {total === null ? '\u00A0' : t('partners.totalLabel', {count: total})}
      </DvText>
      <PartnerFilterSheet {...propsOf('filter')} providerId={providerId} value={filter} onApply={onFilterChange} />
      <PartnerEditSheet {...propsOf('create')} providerId={providerId} onSaved={onCreated} />
    </View>
  )
}

const styles = StyleSheet.create({
  header: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
})
