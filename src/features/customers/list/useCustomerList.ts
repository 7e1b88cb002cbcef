import {usePagedList} from '@/entity/list/usePagedList'
import {listCustomers, type CustomerListQuery, type CustomerListScope, type CustomerRecord} from '@/features/customers/customerService'

export function useCustomerList(scope: CustomerListScope, query: Omit<CustomerListQuery, 'page' | 'pageSize'>) {
  const load = async (page: number, pageSize: number) => {
    const {records, ...counts} = await listCustomers(scope, {...query, page, pageSize})
    return {items: records, ...counts}
  }
  return usePagedList<CustomerRecord>({scope, ...query}, load, {entity: 'customers'})
}
