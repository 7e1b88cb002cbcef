import {useCardActions} from '@/entity/cardActions/useCardActions'
import type {CustomerListScope} from '@/features/customers/customerService'

/** The actions on a customer outside a list; a list takes `useCustomerActions`. */
export function useCustomerCardActions(scope: CustomerListScope, handled?: readonly string[]) {
  return useCardActions('customer', scope, handled)
}
