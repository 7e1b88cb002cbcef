import type {ReactNode} from 'react'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {useT} from '@/core/language/useT'
import type {OpenSheet} from '@/design/sheets/useOpenSheet'
import {META_KEYS, pickMetadataField} from '@/features/customers/customerMetadata'
import type {CustomerRecord} from '@/features/customers/customerService'
import {CustomerEditSheet} from '@/features/customers/form/CustomerEditSheet'
import {CustomerDispatchSheet} from '@/features/dispatch/batch/CustomerDispatchSheet'
import {CustomerFollowupSheet} from '@/features/followups/form/CustomerFollowupSheet'
import {CustomerAppointmentSheet} from '@/features/schedule/editor/CustomerAppointmentSheet'
import {CustomerTagPickerSheet} from './CustomerTagPickerSheet'
import {CustomerTransferOwnerSheet} from './CustomerTransferOwnerSheet'

export type CustomerSheet = 'form' | 'followup' | 'appointment' | 'dispatch' | 'tags' | 'transfer'

interface CustomerListSheetsProps {
  host: OpenSheet<CustomerSheet, CustomerRecord>
  /** Of `afterSave`. */
  onStored: (stored?: unknown) => void
  orderSheet: ReactNode
}

/** The sheets behind the actions of the cards. */
export function CustomerListSheets({host, onStored, orderSheet}: CustomerListSheetsProps) {
  const t = useT()
  const {providerId} = useDispatchPermissions()
  const customer = host.subject
  const name = pickMetadataField(customer?.metadata, META_KEYS.name) ?? t('customers.unnamed')
  const propsOf = (kind: CustomerSheet) => ({...host.propsOf(kind), customerId: customer?.id ?? null})
  return (
    <>
      <CustomerEditSheet {...propsOf('form')} onSaved={onStored} />
      <CustomerFollowupSheet {...propsOf('followup')} onSuccess={onStored} currentStage={customer?.status} />
      <CustomerAppointmentSheet {...propsOf('appointment')} customerName={name} />
      {providerId && <CustomerDispatchSheet {...propsOf('dispatch')} onSuccess={onStored} providerId={providerId} customerName={name} />}
      <CustomerTagPickerSheet {...propsOf('tags')} onSuccess={onStored} customerName={name} />
      <CustomerTransferOwnerSheet {...propsOf('transfer')} onSuccess={onStored} currentOwnerId={customer?.owner?.id ?? null} />
      {orderSheet}
    </>
  )
}
