import {useLanguage, useT} from '@/core/language/useT'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {DropdownButton, type DropdownOption} from '@/entity/filters/DropdownButton'
import {labelledOptions} from '@/entity/filters/labelledOptions'
import {ListControlBar} from '@/entity/filters/ListControlBar'
import {countMeaningful} from '@/entity/filters/meaningfulEntries'
import type {CustomerSort} from '@/features/customers/customerService'
import type {CustomerListFilter} from '@/features/customers/filter/customerFilter'

const CUSTOMER_SORT_OPTIONS = [
  {value: 'smart', label: 'customers.sortSmart'},
  {value: 'lastFollowedAt', label: 'customers.sortLastFollow'},
  {value: 'createdAt', label: 'customers.sortNewest'},
] as const

interface CustomerListControlBarProps {
  filter: CustomerListFilter
  onChangeFilter: (filter: CustomerListFilter) => void
  sort: CustomerSort
  onChangeSort: (sort: CustomerSort) => void
  statusOptions: FieldOption[]
  total: number
  showTotal: boolean
}

/** All customers or those of one stage, their order, and how many they are. A pick replaces the whole filter. */
export function CustomerListControlBar(props: CustomerListControlBarProps) {
  const {filter, onChangeFilter, sort, onChangeSort, statusOptions, total, showTotal} = props
  const t = useT()
  const stages = labelledOptions(statusOptions, useLanguage())
  const conditions = countMeaningful(filter)

  const all: DropdownOption = {
    key: '__all__',
    label: t('customers.quickFilter.all'),
    active: conditions === 0,
    onPick: () => onChangeFilter({}),
  }
  const entryOf = ({value, label}: {value: string; label: string}): DropdownOption => ({
    key: `status:${value}`,
    label,
    active: conditions === 1 && filter.status === value,
    onPick: () => onChangeFilter({status: value}),
  })
  const running = stages.filter(stage => !stage.isTerminal).map(entryOf)
  const terminal = stages.filter(stage => stage.isTerminal).map(entryOf)
  const sorts = CUSTOMER_SORT_OPTIONS.map(({value, label}) => ({
    key: value,
    label: t(label),
    active: value === sort,
    onPick: () => onChangeSort(value),
  }))

  return (
    <ListControlBar totalText={showTotal ? t('customers.totalLabel', {count: total}) : undefined}>
      <DropdownButton title={t('common.filter')} maxHeight="70%" groups={[[all, ...running], terminal]} />
      <DropdownButton title={t('common.sort')} groups={[sorts]} />
    </ListControlBar>
  )
}
