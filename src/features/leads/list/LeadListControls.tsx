import {useState} from 'react'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvListSearchBar, type DvListSearchBarProps} from '@/design/lists/DvListSearchBar'
import {DropdownButton} from '@/entity/filters/DropdownButton'
import {ListControlBar} from '@/entity/filters/ListControlBar'
import type {CustomerListScope} from '@/features/customers/customerService'
import {buildQuickPresets} from '@/features/leads/filter/buildQuickPresets'
import {countActiveLeadFilters} from '@/features/leads/filter/leadFilter'
import {LeadFilterSheet} from '@/features/leads/filter/LeadFilterSheet'
import type {LeadListFilter} from '@/features/leads/leadQuery'
import {useLeadStatusOptions} from '@/features/leads/status/useLeadStatusOptions'

interface LeadListControlsProps
  extends Pick<DvListSearchBarProps, 'search' | 'onSearchChange' | 'onCreate' | 'onOpenMore' | 'onEnterSelection'> {
  scope: CustomerListScope
  filter: LeadListFilter
  onChangeFilter: (filter: LeadListFilter) => void
  total: number
  showTotal: boolean
}

/** The search row, the presets and the total. The filter's sheet is opened here, so that the list hears nothing of it. */
export function LeadListControls({scope, filter, onChangeFilter, total, showTotal, ...searchBar}: LeadListControlsProps) {
  const t = useT()
  const [filterVisible, setFilterVisible] = useState(false)
  const {options: statusOptions, retry} = useLeadStatusOptions()
  const presets = buildQuickPresets(statusOptions, scope, useRuntimeText(), useLanguage())
  const active = presets.find(preset => preset.match(filter)) ?? presets[0]
  const entries = presets.map(preset => ({
    key: preset.key,
    label: preset.label,
    active: preset === active,
    onPick: () => onChangeFilter(preset.build()),
  }))

  function openFilter() {
    setFilterVisible(true)
    if (statusOptions.length === 0) retry()
  }

  return (
    <>
      <DvListSearchBar
        {...searchBar}
        placeholder={t('leads.searchPlaceholder')}
        createLabel={t('leadEdit.createTitle')}
        activeFilterCount={countActiveLeadFilters(filter, scope)}
        onOpenFilter={openFilter}
      />
      <ListControlBar totalText={showTotal ? t('leads.countLine', {count: total}) : undefined}>
        <DropdownButton title={t('common.filter')} maxWidth={200} groups={[entries]} />
      </ListControlBar>
      <LeadFilterSheet
        visible={filterVisible}
        scope={scope}
        value={filter}
        statusOptions={statusOptions}
        onApply={onChangeFilter}
        onClose={() => setFilterVisible(false)}
      />
    </>
  )
}
