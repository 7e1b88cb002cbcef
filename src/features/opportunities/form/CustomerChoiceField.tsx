import {useState} from 'react'
import {Keyboard} from 'react-native'
import {useT} from '@/core/language/useT'
import {ReadOnlyBox} from '@/design/inputs/ReadOnlyBox'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {OpportunityCustomerPickerSheet, type CustomerChoice} from './OpportunityCustomerPickerSheet'

interface CustomerChoiceFieldProps {
  value: CustomerChoice | null
  onChange: (customer: CustomerChoice) => void
  /** The record exists, and keeps its customer. */
  fixed?: boolean
  disabled?: boolean
  placeholder?: string
  errorText?: string
  /** Marks the box, without a text under it. */
  missing?: boolean
}

/** A form's box for its customer, with the picker behind it. */
export function CustomerChoiceField({value, onChange, fixed, disabled, placeholder, errorText, missing}: CustomerChoiceFieldProps) {
  const t = useT()
  const [picking, setPicking] = useState(false)
  const name = value && (value.name || t('customers.unnamed'))
  if (fixed && name) return <ReadOnlyBox text={name} />
  return (
    <>
      <TriggerRow
        label={t('opportunities.field.customer')}
        text={name}
        placeholder={placeholder ?? t('opportunities.customerPicker.placeholder')}
        errorText={errorText}
        missing={missing}
        disabled={disabled || fixed}
        onPress={() => {
          Keyboard.dismiss()
          setPicking(true)
        }}
      />
      <OpportunityCustomerPickerSheet visible={picking} onClose={() => setPicking(false)} onSelect={onChange} />
    </>
  )
}
