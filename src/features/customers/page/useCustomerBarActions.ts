import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import type {DetailBarAction} from '@/entity/page/BottomActionBar'
import {useRecordActions} from '@/entity/page/useRecordActions'
import type {CustomerDetail} from './useCustomerDetail'

export type CustomerPageSheet = 'edit' | 'tags' | 'transfer'

/** The actions at the foot of a customer's page, in their order. */
export function useCustomerBarActions(detail: CustomerDetail, open: (sheet: CustomerPageSheet) => void): DetailBarAction[] {
  const t = useT()
  const cardActions = useRecordActions(
    'customer',
    detail.scope,
    {
      claimFromPublicSea: detail.onClaim,
      addTag: () => open('tags'),
      shareCustomer: detail.onShare,
      editCustomer: () => open('edit'),
      releaseToPublicSea: detail.onRelease,
      transferOwner: () => open('transfer'),
      deleteCustomer: detail.onConfirmDelete,
    },
    {primaryFirst: true},
  )
  const merge = () => showToast({message: t('customerMore.mergeWebOnly'), kind: 'info'})
  return [...cardActions, {key: 'merge', label: t('customerMore.merge'), onPress: merge}]
}
