import {asItems} from '@/core/http/listIn'
import {usePagedList} from '@/entity/list/usePagedList'
import {listOpportunities, type OpportunityListFilter, type OpportunityRecord} from '@/features/opportunities/opportunityService'

export function useOpportunityList(query: OpportunityListFilter) {
  const load = (page: number, pageSize: number) => listOpportunities({...query, page, pageSize}).then(asItems)
  return usePagedList<OpportunityRecord>(query, load, {entity: 'opportunities', keepRows: true})
}
