import {useState} from 'react'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import {useDebouncedSearch} from '@/design/lists/useDebouncedSearch'
import {PageFrame} from '@/design/pages/PageFrame'
import {stripLocalKeys} from '@/entity/filters/meaningfulEntries'
import {PagedList} from '@/entity/list/PagedList'
import {OpportunityListSheets} from '@/features/opportunities/actions/OpportunityListSheets'
import {useOpportunityActions} from '@/features/opportunities/actions/useOpportunityActions'
import type {OpportunityListFilter} from '@/features/opportunities/opportunityService'
import {useModuleNavBack} from '@/shell/navigation/useModuleNavBack'
import {OpportunityCard} from './OpportunityCard'
import {OpportunityListHeader} from './OpportunityListHeader'
import {useOpportunityList} from './useOpportunityList'

/** The opportunities that a person may see, by stage. */
export function OpportunitiesScreen() {
  const t = useT()
  const back = useModuleNavBack()
  const canCreate = useAuthStore(state => userHasPermission(state.user?.role, 'opportunities', 'create'))
  const {search, debouncedSearch, onSearchChange} = useDebouncedSearch()
  const [stage, setStage] = useState('')
  const [filter, setFilter] = useState<OpportunityListFilter>({})
  const list = useOpportunityList({...stripLocalKeys(filter), stage, search: debouncedSearch})
  const {cardProps, create, sheets} = useOpportunityActions(list)

  return (
    <PageFrame {...back} title={t('opportunities.title')} sheets={<OpportunityListSheets {...sheets} />}>
      <OpportunityListHeader
        search={search}
        onSearchChange={onSearchChange}
        onCreate={canCreate ? create : undefined}
        stage={stage}
        onStageChange={setStage}
        filter={filter}
        onChangeFilter={setFilter}
        total={list.total}
        showTotal={!list.loading && list.items.length > 0}
      />
      <PagedList
        list={list}
        emptyIcon="rocket-outline"
        renderRow={opportunity => <OpportunityCard data={opportunity} actions={cardProps} />}
        texts={{
          failed: t('opportunities.loadFailed'),
          retry: t('common.retry'),
          emptyTitle: t('opportunities.emptyTitle'),
          emptyBody: canCreate ? t('opportunities.emptyBody') : undefined,
          end: t('common.noMore'),
        }}
      />
    </PageFrame>
  )
}
