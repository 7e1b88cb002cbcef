import {asItems} from '@/core/http/listIn'
import {usePagedList} from '@/entity/list/usePagedList'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {LeadListQuery} from '@/features/leads/leadQuery'
import {listLeads, listPublicSeaLeads, type LeadRecord} from '@/features/leads/leadService'

export function useLeadList(scope: CustomerListScope, query: Omit<LeadListQuery, 'scope' | 'page' | 'pageSize'>) {
  const list = scope === 'publicSea' ? listPublicSeaLeads : listLeads
  const load = (page: number, pageSize: number) => list({...query, scope, page, pageSize}).then(asItems)
  return usePagedList<LeadRecord>({scope, ...query}, load, {entity: 'leads', keepRows: true, scope})
}
