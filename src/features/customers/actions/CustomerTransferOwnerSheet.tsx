import {useT} from '@/core/language/useT'
import {HandOverSheet} from '@/entity/pickers/HandOverSheet'
import {getOwnerOptions, withoutInactive} from '@/entity/pickers/userOptionService'
import {getCustomer, transferCustomer} from '@/features/customers/customerService'

interface CustomerTransferOwnerSheetProps {
  visible: boolean
  customerId: string | null
  currentOwnerId: string | null
  onClose: () => void
  /** Without `userId` no clear answer has come. */
  onSuccess: (userId?: string) => void
}

const loadOwners = () => getOwnerOptions('customers').then(withoutInactive)

export function CustomerTransferOwnerSheet({customerId, currentOwnerId, ...sheet}: CustomerTransferOwnerSheetProps) {
  const t = useT()
  return (
    <HandOverSheet
      {...sheet}
      scope="customer.transfer"
      texts={{
        title: t('customerTransfer.title'),
        searchPlaceholder: t('customerTransfer.searchPlaceholder'),
        noMatch: t('customerTransfer.noMatch'),
        confirm: t('customerTransfer.confirm'),
        success: t('customerTransfer.success'),
      }}
      loadColleagues={loadOwners}
      leftOutId={currentOwnerId}
      subject={customerId}
      read={getCustomer}
      send={customerId ? userId => transferCustomer(customerId, userId) : null}
    />
  )
}
