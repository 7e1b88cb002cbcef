import {asItems} from '@/core/http/listIn'
import {usePagedList} from '@/entity/list/usePagedList'
import {listCustomers, type CustomerListQuery, type CustomerListScope, type CustomerRecord} from '@/features/customers/customerService'

export function useCustomerList(scope: CustomerListScope, query: Omit<CustomerListQuery, 'page' | 'pageSize'>) {
  const load = (page: number, pageSize: number) => listCustomers(scope, {...query, page, pageSize}).then(asItems)
  return usePagedList<CustomerRecord>({scope, ...query}, load, {entity: 'customers'})
}
