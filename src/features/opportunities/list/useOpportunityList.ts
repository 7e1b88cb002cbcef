import {usePagedList} from '@/entity/list/usePagedList'
import {listOpportunities, type OpportunityListFilter, type OpportunityRecord} from '@/features/opportunities/opportunityService'

export function useOpportunityList(query: OpportunityListFilter) {
  const load = async (page: number, pageSize: number) => {
    const {records, ...counts} = await listOpportunities({...query, page, pageSize})
    return {items: records, ...counts}
  }
  return usePagedList<OpportunityRecord>(query, load, {entity: 'opportunities', keepRows: true})
}
