import {router} from 'expo-router'
import {showToast} from '@/core/feedback/toastStore'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {useT} from '@/core/language/useT'
import type {DetailBarAction} from '@/entity/page/BottomActionBar'
import {useRecordActions} from '@/entity/page/useRecordActions'
import {useCustomerCardActions} from '@/features/customers/actions/useCustomerCardActions'
import type {CustomerDetail} from './useCustomerDetail'

export type CustomerPageSheet = 'edit' | 'appointment' | 'dispatch' | 'tags' | 'transfer' | 'opportunity'

/** The actions at the foot of a customer's page, in their order. */
export function useCustomerBarActions(
  detail: CustomerDetail,
  open: (sheet: CustomerPageSheet) => void,
  writeFollowup: () => void,
): DetailBarAction[] {
  const t = useT()
  const {providerId} = useDispatchPermissions()
  const {primaryAction, fullActions} = useCustomerCardActions(detail.scope)
  const customerCardActions = useRecordActions([primaryAction, ...fullActions], {
    claimFromPublicSea: detail.onClaim,
    writeFollowup,
    addAppointment: () => open('appointment'),
    dispatchCustomer: providerId !== null && (() => open('dispatch')),
    addTag: () => open('tags'),
    shareCustomer: detail.onShare,
    editCustomer: () => open('edit'),
    releaseToPublicSea: detail.onRelease,
    transferOwner: () => open('transfer'),
    deleteCustomer: detail.onConfirmDelete,
  })
  const record = () => router.push({pathname: '/voice-recorder', params: {customerId: detail.record.data?.id ?? ''}})
  const merge = () => showToast({message: t('customerMore.mergeWebOnly'), kind: 'info'})
  const opportunity = {key: 'createOpportunity', label: t('opportunities.createFromCustomer'), onPress: () => open('opportunity')}
  return [
    ...customerCardActions,
    ...(detail.mayCreateOpportunity && !detail.isPublicSea ? [opportunity] : []),
    ...(detail.isPublicSea ? [] : [{key: 'recording', label: t('customerMore.recording'), onPress: record}]),
    {key: 'merge', label: t('customerMore.merge'), onPress: merge},
  ]
}
