import {useT} from '@/core/language/useT'
import {CollisionHint} from '@/entity/duplicates/CollisionHint'
import {QuickFilterBanner} from '@/entity/filters/QuickFilterBanner'
import {useQuickFilterParam} from '@/entity/filters/useQuickFilterParam'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {CustomerListFilter, CustomerQuickFilter} from '@/features/customers/filter/customerFilter'

const QUICK_FILTERS: CustomerQuickFilter[] = ['pendingFollow', 'overdue', 'highIntent']

interface CustomerListBannersProps {
  scope: CustomerListScope
  onChangeScope: (scope: CustomerListScope) => void
  filter: CustomerListFilter
  onChangeFilter: (filter: CustomerListFilter) => void
  keyword: string
  onClearKeyword: () => void
  onClaimed: () => void
}

/** Above the list: the quick filter that a link has brought, and who else has what is searched for. */
export function CustomerListBanners(props: CustomerListBannersProps) {
  const {scope, onChangeScope, filter, onChangeFilter, keyword, onClearKeyword, onClaimed} = props
  const t = useT()
  // Here and not in the screen, so that the list doesn't listen to the navigation.
  useQuickFilterParam(QUICK_FILTERS, quickFilter => {
    onChangeScope('my')
    onChangeFilter({quickFilter})
    onClearKeyword()
  })
  return (
    <>
      {filter.quickFilter && (
        <QuickFilterBanner
          label={t('customers.quickFilterBanner', {label: t(`customers.quickFilter.${filter.quickFilter}`)})}
          onClear={() => onChangeFilter({})}
        />
      )}
      {scope !== 'publicSea' && <CollisionHint kind="customer" keyword={keyword} onClaimed={onClaimed} />}
    </>
  )
}
