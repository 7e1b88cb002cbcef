import {usePagedList} from '@/entity/list/usePagedList'
import {listCustomers, type CustomerListQuery, type CustomerListScope, type CustomerRecord} from '@/features/customers/customerService'

export function useCustomerList(scope: CustomerListScope, query: Omit<CustomerListQuery, 'page' | 'pageSize'>) {
  return usePagedList<CustomerRecord>({scope, ...query}, async (page, pageSize) => {
    const {records, ...counts} = await listCustomers(scope, {...query, page, pageSize})
    return {items: records, ...counts}
  })
}
