import {Redirect, useLocalSearchParams} from 'expo-router'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {useT} from '@/core/language/useT'
import {NoDispatchAccess} from '@/features/dispatch/list/NoDispatchAccess'
import {SentDispatchPage} from '@/features/dispatch/sent/SentDispatchPage'

/** The provider's page of a dispatch. To-dos, notifications and pushes lead partners here too, who have their own. */
export function DispatchDetailScreen() {
  const {id} = useLocalSearchParams<{id: string}>()
  const t = useT()
  const {canViewMyDispatches, providerId} = useDispatchPermissions()
  if (canViewMyDispatches) return <Redirect href={{pathname: '/my-dispatch/[id]', params: {id}}} />
  if (!providerId) return <NoDispatchAccess title={t('dispatches.detailTitle')} />
  // A link can turn this page to another dispatch: no record, open form or running action may go along.
  return <SentDispatchPage key={id} providerId={providerId} id={id} />
}
