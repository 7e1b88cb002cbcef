import type {ReactNode} from 'react'
import type {CustomerRecord} from '@/features/customers/customerService'
import {CustomerTagPickerSheet} from './CustomerTagPickerSheet'
import {CustomerTransferOwnerSheet} from './CustomerTransferOwnerSheet'

/** The sheet that an action has opened, and whom it is about. */
export interface CustomerSheet {
  kind: 'tags' | 'transfer'
  customer: CustomerRecord
  name: string
}

interface CustomerListSheetsProps {
  open: CustomerSheet | null
  onClose: () => void
  refresh: () => void
  orderSheet: ReactNode
}

/** The sheets behind the actions of the cards. */
export function CustomerListSheets({open, onClose, refresh, orderSheet}: CustomerListSheetsProps) {
  const propsOf = (kind: CustomerSheet['kind']) => ({
    visible: open?.kind === kind,
    customerId: open?.customer.id ?? null,
    onClose,
    onSuccess: () => {
      onClose()
      refresh()
    },
  })
  return (
    <>
      <CustomerTagPickerSheet {...propsOf('tags')} customerName={open?.name} />
      <CustomerTransferOwnerSheet {...propsOf('transfer')} currentOwnerId={open?.customer.owner?.id ?? null} />
      {orderSheet}
    </>
  )
}
