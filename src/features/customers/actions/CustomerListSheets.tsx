import type {ReactNode} from 'react'
import type {CustomerRecord} from '@/features/customers/customerService'
import {CustomerEditSheet} from '@/features/customers/form/CustomerEditSheet'
import {CustomerFollowupSheet} from '@/features/followups/form/CustomerFollowupSheet'
import {CustomerAppointmentSheet} from '@/features/schedule/editor/CustomerAppointmentSheet'
import {CustomerTagPickerSheet} from './CustomerTagPickerSheet'
import {CustomerTransferOwnerSheet} from './CustomerTransferOwnerSheet'

/** The sheet that an action has opened, and whom it is about; the form of a new customer is about nobody. */
export interface CustomerSheet {
  kind: 'form' | 'followup' | 'appointment' | 'tags' | 'transfer'
  customer?: CustomerRecord
  name?: string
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
    customerId: open?.customer?.id ?? null,
    onClose,
  })
  const finish = () => {
    onClose()
    refresh()
  }
  return (
    <>
      <CustomerEditSheet {...propsOf('form')} onSaved={finish} />
      <CustomerFollowupSheet {...propsOf('followup')} onSuccess={finish} currentStage={open?.customer?.status} />
      <CustomerAppointmentSheet {...propsOf('appointment')} onSuccess={onClose} customerName={open?.name} />
      <CustomerTagPickerSheet {...propsOf('tags')} onSuccess={finish} customerName={open?.name} />
      <CustomerTransferOwnerSheet {...propsOf('transfer')} onSuccess={finish} currentOwnerId={open?.customer?.owner?.id ?? null} />
      {orderSheet}
    </>
  )
}
