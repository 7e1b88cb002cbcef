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
    claimFromPublicSea: {icon: 'hand-right-outline', onPress: detail.onClaim},
    writeFollowup: {icon: 'chatbubbles-outline', onPress: writeFollowup},
    addAppointment: {icon: 'calendar-outline', onPress: () => open('appointment')},
    dispatchCustomer: providerId !== null && {icon: 'send-outline', onPress: () => open('dispatch')},
    addTag: {icon: 'pricetags-outline', onPress: () => open('tags')},
    shareCustomer: {icon: 'share-social-outline', onPress: detail.onShare},
    editCustomer: {icon: 'create-outline', onPress: () => open('edit')},
    releaseToPublicSea: {icon: 'arrow-up-circle-outline', onPress: detail.onRelease},
    transferOwner: {icon: 'people-outline', onPress: () => open('transfer')},
    deleteCustomer: {icon: 'trash-outline', onPress: detail.onConfirmDelete},
  })
  const record = () => router.navigate({pathname: '/voice-recorder', params: {customerId: detail.record.data?.id ?? ''}})
  const merge = () => showToast({message: t('customerMore.mergeWebOnly'), kind: 'info'})
  const opportunity: DetailBarAction = {
    key: 'createOpportunity',
    label: t('opportunities.createFromCustomer'),
    icon: 'trending-up-outline',
    onPress: () => open('opportunity'),
  }
  const recording: DetailBarAction = {key: 'recording', label: t('customerMore.recording'), icon: 'mic-outline', onPress: record}
  return [
    ...customerCardActions,
    ...(detail.mayCreateOpportunity && !detail.isPublicSea ? [opportunity] : []),
    ...(detail.isPublicSea ? [] : [recording]),
    {key: 'merge', label: t('customerMore.merge'), icon: 'git-merge-outline', onPress: merge},
  ]
}
