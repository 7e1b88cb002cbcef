import {Redirect, useLocalSearchParams} from 'expo-router'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {LaterScreen} from '@/shell/navigation/LaterScreen'

/** The provider's page of a dispatch. To-dos, notifications and pushes lead partners here too, who have their own. */
export function DispatchDetailScreen() {
  const {id} = useLocalSearchParams<{id: string}>()
  const {canViewMyDispatches} = useDispatchPermissions()
  if (canViewMyDispatches) return <Redirect href={{pathname: '/my-dispatch/[id]', params: {id}}} />
  return <LaterScreen title="dispatches.detailTitle" />
}
