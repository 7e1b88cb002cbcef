import {useState} from 'react'
import {formatDay} from '@/core/language/dateOnly'
import {useLanguage, useT} from '@/core/language/useT'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {CalendarPickerSheet} from './CalendarPickerSheet'

export interface DvDateFieldProps {
  /** "YYYY-MM-DD", or empty. */
  value: string
  onChange: (date: string) => void
  /** What the field is called, for people who cannot see the name above it. */
  label?: string
  placeholder?: string
  error?: string
  disabled?: boolean
  clearable?: boolean
}

/** A field for any day, past ones too. */
export function DvDateField({value, onChange, label, placeholder, error, disabled, clearable = true}: DvDateFieldProps) {
  const t = useT()
  const language = useLanguage()
  const [picking, setPicking] = useState(false)

  function clear() {
    onChange('')
    setPicking(false)
  }

  return (
    <>
      <TriggerRow
        label={label}
        icon="calendar-outline"
        text={formatDay(value, language) || value || null}
        placeholder={placeholder ?? t('common.selectDate')}
        errorText={error}
        disabled={disabled}
        onPress={() => setPicking(true)}
      />
      <CalendarPickerSheet
        visible={picking}
        onClose={() => setPicking(false)}
        value={value}
        onChange={onChange}
        onClear={clearable ? clear : undefined}
      />
    </>
  )
}
