import {useState} from 'react'
import {useT} from '@/core/language/useT'
import {DvListSearchBar, type DvListSearchBarProps} from '@/design/lists/DvListSearchBar'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {CustomerListFilter} from '@/features/customers/filter/customerFilter'
import {CustomerFilterSheet} from '@/features/customers/filter/CustomerFilterSheet'
import {countActiveFilters} from '@/features/customers/filter/filterByScope'

type SearchBarProps = Omit<DvListSearchBarProps, 'placeholder' | 'activeFilterCount' | 'onOpenFilter'>

interface CustomerSearchRowProps extends SearchBarProps {
  scope: CustomerListScope
  filter: CustomerListFilter
  onApplyFilter: (filter: CustomerListFilter) => void
  statusOptions: FieldOption[]
  /** The sheet opens without any stage: they are to be asked for again. */
  onStagesMissing: () => void
}

/** The search field with its buttons. The filter's sheet is opened here, so that the list hears nothing of it. */
export function CustomerSearchRow(props: CustomerSearchRowProps) {
  const {scope, filter, onApplyFilter, statusOptions, onStagesMissing, ...searchBar} = props
  const t = useT()
  const [filterVisible, setFilterVisible] = useState(false)

  function openFilter() {
    setFilterVisible(true)
    if (statusOptions.length === 0) onStagesMissing()
  }

  return (
    <>
      <DvListSearchBar
        {...searchBar}
        placeholder={t('customers.searchPlaceholder')}
        createLabel={t('customers.addCustomer')}
        activeFilterCount={countActiveFilters(filter, scope)}
        onOpenFilter={openFilter}
      />
      <CustomerFilterSheet
        visible={filterVisible}
        scope={scope}
        value={filter}
        statusOptions={statusOptions}
        onApply={onApplyFilter}
        onDismiss={() => setFilterVisible(false)}
      />
    </>
  )
}
