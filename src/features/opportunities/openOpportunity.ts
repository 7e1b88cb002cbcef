import {router} from 'expo-router'

export const openOpportunity = (id: string, action?: string) =>
  router.navigate({pathname: '/opportunities/[id]', params: {id, ...(action && {action})}})
