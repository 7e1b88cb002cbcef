import {usePagedList} from '@/entity/list/usePagedList'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {LeadListQuery} from '@/features/leads/leadQuery'
import {listLeads, listPublicSeaLeads, type LeadRecord} from '@/features/leads/leadService'

export function useLeadList(scope: CustomerListScope, query: Omit<LeadListQuery, 'scope' | 'page' | 'pageSize'>) {
  const load = async (page: number, pageSize: number) => {
    const list = scope === 'publicSea' ? listPublicSeaLeads : listLeads
    const {records, ...counts} = await list({...query, scope, page, pageSize})
    return {items: records, ...counts}
  }
  return usePagedList<LeadRecord>({scope, ...query}, load, {entity: 'leads', keepRows: true})
}
