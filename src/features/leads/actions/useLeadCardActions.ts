import {useCardActions} from '@/entity/cardActions/useCardActions'
import type {CustomerListScope} from '@/features/customers/customerService'

/** The actions on a lead outside a list; a list takes `useLeadActions`. */
export const useLeadCardActions = (scope: CustomerListScope) => useCardActions('lead', scope)
