import {router} from 'expo-router'
import type {CustomerListScope} from '@/features/customers/customerService'

/** `scope` is that of the list the lead was found in: the page offers its actions by it. */
export const openLead = (id: string, scope: CustomerListScope, action?: string) =>
  router.navigate({pathname: '/leads/[id]', params: {id, scope, ...(action && {action})}})
