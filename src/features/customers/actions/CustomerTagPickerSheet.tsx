import {EntityTagPickerSheet, type EntityTagPickerSheetProps} from '@/entity/tags/EntityTagPickerSheet'

interface CustomerTagPickerSheetProps extends Pick<EntityTagPickerSheetProps, 'visible' | 'onClose' | 'onSuccess'> {
  customerId: string | null
  customerName?: string | null
}

export function CustomerTagPickerSheet({customerId, customerName, ...sheet}: CustomerTagPickerSheetProps) {
  return <EntityTagPickerSheet {...sheet} entityType="customers" entityId={customerId} entityName={customerName} />
}
