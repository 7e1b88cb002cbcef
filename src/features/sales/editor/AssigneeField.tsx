import {useState} from 'react'
import {Keyboard} from 'react-native'
import {useT} from '@/core/language/useT'
import {SheetField} from '@/design/inputs/SheetInput'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {CustomerUserPickerSheet} from '@/entity/pickers/CustomerUserPickerSheet'
import type {UserOption} from '@/entity/pickers/userOptionService'

interface AssigneeFieldProps {
  value: string | null
  onChange: (userId: string | null) => void
  /** Whose names are known. The picker may offer others. */
  known: UserOption[]
  required: boolean
  missing: boolean
  disabled: boolean
}

/** Who is to write a quote. */
export function AssigneeField({value, onChange, known, required, missing, disabled}: AssigneeFieldProps) {
  const t = useT()
  const [picking, setPicking] = useState(false)
  const [picked, setPicked] = useState<UserOption[]>([])
  return (
    <SheetField quiet label={t('quotes.field.assignee')} required={required}>
      <TriggerRow
        label={t('quotes.field.assignee')}
        text={[...known, ...picked].find(({id}) => id === value)?.name}
        placeholder={t('quotes.edit.pickAssignee')}
        missing={missing}
        disabled={disabled}
        onPress={() => {
          Keyboard.dismiss()
          setPicking(true)
        }}
      />
      <CustomerUserPickerSheet
        visible={picking}
        title={t('quotes.edit.pickAssignee')}
        value={value}
        onChange={onChange}
        onPicked={user => setPicked([user])}
        onClose={() => setPicking(false)}
      />
    </SheetField>
  )
}
