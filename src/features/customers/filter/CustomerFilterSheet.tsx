import {useT} from '@/core/language/useT'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {FilterSheet} from '@/entity/filters/FilterSheet'
import {useFilterableFields} from '@/entity/filters/useFilterableFields'
import type {CustomerListScope} from '@/features/customers/customerService'
import {FIXED_FILTER_FIELD_KEYS, type CustomerListFilter} from './customerFilter'
import {CustomerFilterSections} from './CustomerFilterSections'
import {appliedFilter} from './filterByScope'
import {usePublicSeaSettings} from './usePublicSeaSettings'

export interface CustomerFilterSheetProps {
  visible: boolean
  scope: CustomerListScope
  value: CustomerListFilter
  statusOptions: FieldOption[]
  /** Gets the whole new filter; `onDismiss` follows. */
  onApply: (filter: CustomerListFilter) => void
  onDismiss: () => void
}

export function CustomerFilterSheet(props: CustomerFilterSheetProps) {
  const {visible, scope, value, statusOptions, onApply, onDismiss} = props
  const t = useT()
  const isPool = scope === 'publicSea'
  const fields = useFilterableFields('customers', FIXED_FILTER_FIELD_KEYS, isPool ? 'publicSea' : 'myList', visible)
  const settings = usePublicSeaSettings(visible && isPool)
  return (
    <FilterSheet
      visible={visible}
      value={value}
      onApply={draft => onApply(appliedFilter(draft, scope))}
      onClose={onDismiss}
      texts={{title: t('customers.filter'), reset: t('customers.filterReset'), apply: t('customers.filterApply')}}
    >
      {draft => (
        <CustomerFilterSections
          {...draft}
          scope={scope}
          statusOptions={statusOptions}
          fields={fields}
          byDepartment={settings?.byDepartment === true}
        />
      )}
    </FilterSheet>
  )
}
