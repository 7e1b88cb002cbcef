import {useLanguage, useT} from '@/core/language/useT'
import {CustomerOptionSheet} from '@/entity/pickers/CustomerOptionSheet'
import {CustomerUserPickerSheet} from '@/entity/pickers/CustomerUserPickerSheet'
import {reminderLabel, REMINDERS} from '@/features/schedule/reminders'
import {AppointmentInviteePickerSheet} from './AppointmentInviteePickerSheet'
import {AppointmentPartnerPickerSheet} from './AppointmentPartnerPickerSheet'
import {CustomerPickerSheet, pickedCustomerName} from './CustomerPickerSheet'
import type {AppointmentForm} from './useAppointmentForm'

export type AppointmentPicker = 'customer' | 'partnership' | 'owner' | 'invitees' | 'reminder'

interface AppointmentPickersProps {
  form: AppointmentForm
  open: AppointmentPicker | null
  onClose: () => void
}

/** The sheets behind the editor's fields. */
export function AppointmentPickers({form, open, onClose}: AppointmentPickersProps) {
  const {draft, change} = form
  const t = useT()
  const lang = useLanguage()
  const sheet = (picker: AppointmentPicker) => ({visible: open === picker, onClose})
  return (
    <>
      {!form.preset && (
        <CustomerPickerSheet
          {...sheet('customer')}
          onPick={customer => change({linkKind: 'customer', link: {id: customer.id, name: pickedCustomerName(customer)}})}
        />
      )}
      {form.offersPartner && (
        <AppointmentPartnerPickerSheet
          {...sheet('partnership')}
          providerId={form.providerId}
          value={draft.link?.id ?? null}
          onChange={link => change({link})}
        />
      )}
      <CustomerUserPickerSheet {...sheet('owner')} value={draft.ownerId} onChange={ownerId => change({ownerId})} />
      <AppointmentInviteePickerSheet
        {...sheet('invitees')}
        value={draft.invitees}
        excludeId={draft.ownerId}
        onChange={invitees => change({invitees})}
      />
      <CustomerOptionSheet
        {...sheet('reminder')}
        title={t('customerAppointment.reminder')}
        options={REMINDERS.map(value => ({value, label: {[lang]: reminderLabel(value, t)}}))}
        value={draft.reminder}
        onChange={reminder => change({reminder})}
      />
    </>
  )
}
