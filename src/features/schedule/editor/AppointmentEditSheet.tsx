import {useState} from 'react'
import {Keyboard} from 'react-native'
import {useT} from '@/core/language/useT'
import {useScrollToError} from '@/design/inputs/useScrollToError'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {CHECKED_FIELDS} from './appointmentDraft'
import {AppointmentFields} from './AppointmentFields'
import {AppointmentPickers, type AppointmentPicker} from './AppointmentPickers'
import {useAppointmentForm, type AppointmentFormOptions} from './useAppointmentForm'

/** Creates or edits a meeting or a task. */
export function AppointmentEditSheet(options: AppointmentFormOptions) {
  const t = useT()
  const {scrollRef, registerField, scrollToFirstError} = useScrollToError()
  const form = useAppointmentForm(options, fields => scrollToFirstError(CHECKED_FIELDS, fields))
  const [picker, setPicker] = useState<AppointmentPicker | null>(null)
  if (picker && !options.visible) setPicker(null)

  function openPicker(which: AppointmentPicker) {
    Keyboard.dismiss()
    setPicker(which)
  }

  return (
    <>
      <SaveSheet
        {...form.sheet}
        title={t(form.isEdit ? 'schedule.editTitle' : 'schedule.createTitle')}
        maxHeight="90%"
        saveText={t('common.confirm')}
        scrollRef={scrollRef}
      >
        <AppointmentFields form={form} openPicker={openPicker} registerField={registerField} />
      </SaveSheet>
      <AppointmentPickers form={form} open={picker} onClose={() => setPicker(null)} />
    </>
  )
}
