import {AppointmentEditSheet} from './AppointmentEditSheet'

interface CustomerAppointmentSheetProps {
  visible: boolean
  customerId: string | null
  customerName?: string
  onClose: () => void
  onSuccess?: () => void
}

/** A new appointment with this customer. */
export function CustomerAppointmentSheet({customerId, customerName = '', ...sheet}: CustomerAppointmentSheetProps) {
  return <AppointmentEditSheet {...sheet} mode="create" presetCustomer={customerId ? {id: customerId, name: customerName} : null} />
}
