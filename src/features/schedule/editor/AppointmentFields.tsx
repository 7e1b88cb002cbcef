import type {Ref} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DateTimePickerSheet} from '@/design/dates/DateTimePickerSheet'
import {cutToLimit} from '@/design/inputs/cutToLimit'
import {DvInput, type DvInputProps} from '@/design/inputs/DvInput'
import {ReadOnlyBox} from '@/design/inputs/ReadOnlyBox'
import {SheetField} from '@/design/inputs/SheetInput'
import {TriggerRow, type TriggerRowProps} from '@/design/inputs/TriggerRow'
import {useEcho} from '@/design/inputs/useEcho'
import {tokens} from '@/design/theme/tokens'
import {APPOINTMENT_PRIORITIES, APPOINTMENT_TYPES} from '@/features/schedule/appointmentService'
import {ChipsField} from '@/features/schedule/ChipsField'
import {reminderLabel} from '@/features/schedule/reminders'
import {LINK_KINDS} from './appointmentDraft'
import type {AppointmentPicker} from './AppointmentPickers'
import type {AppointmentForm} from './useAppointmentForm'

interface AppointmentFieldsProps {
  form: AppointmentForm
  openPicker: (picker: AppointmentPicker) => void
  registerField: (key: string) => Ref<View>
}

export function AppointmentFields({form, openPicker, registerField}: AppointmentFieldsProps) {
  const {draft, errors, change, busy, nameOf} = form
  const t = useT()
  const isMeeting = draft.type === 'meeting'
  const timeLabel = t(isMeeting ? 'customerAppointment.startAt' : 'customerAppointment.dueAt')
  const opens = (picker: AppointmentPicker) => ({disabled: busy, onPress: () => openPicker(picker)})
  return (
    <>
      <View ref={registerField('link')} style={styles.link}>
        <LinkFields form={form} openPicker={openPicker} />
      </View>
      <ChipsField
        label={t('customerAppointment.type')}
        values={APPOINTMENT_TYPES}
        labelOf={type => t(`customerAppointment.typeOpt.${type}`)}
        value={draft.type}
        onChange={type => change({type})}
      />
      <View ref={registerField('subject')}>
        <TextField
          label={t('customerAppointment.subject')}
          required
          placeholder={t('customerAppointment.subjectPlaceholder')}
          limit={200}
          value={draft.subject}
          onChangeText={subject => change({subject})}
          errorText={errors.subject}
        />
      </View>
      <ChipsField
        label={t('customerAppointment.priority')}
        values={APPOINTMENT_PRIORITIES}
        labelOf={priority => t(`customerAppointment.priorityOpt.${priority}`)}
        value={draft.priority}
        onChange={priority => change({priority})}
      />
      <PickedField
        {...opens('owner')}
        label={t('customerAppointment.owner')}
        text={draft.ownerId && nameOf(draft.ownerId)}
        placeholder={t('customers.selectUser')}
      />
      <PickedField
        {...opens('invitees')}
        label={t('appointments.inviteParticipants')}
        text={draft.invitees.map(nameOf).join(t('common.listSeparator')) || null}
        placeholder={t('appointments.inviteParticipantsPlaceholder')}
      />
      <View ref={registerField('time')}>
        <SheetField label={timeLabel} required>
          <DateTimePickerSheet
            mode="datetime"
            label={timeLabel}
            value={draft.time}
            onChange={time => change({time})}
            error={errors.time}
            disabled={busy}
          />
        </SheetField>
      </View>
      <PickedField
        {...opens('reminder')}
        label={t('customerAppointment.reminder')}
        text={draft.reminder && reminderLabel(draft.reminder, t)}
        placeholder={t('customerAppointment.reminderPlaceholder')}
      />
      {isMeeting && (
        <TextField
          label={t('customerAppointment.address')}
          placeholder={t('customerAppointment.addressPlaceholder')}
          value={draft.address}
          onChangeText={address => change({address})}
        />
      )}
      <TextField
        label={t('customerAppointment.description')}
        placeholder={t('customerAppointment.descriptionPlaceholder')}
        limit={2000}
        multiline
        numberOfLines={3}
        style={styles.notes}
        value={draft.description}
        onChangeText={description => change({description})}
      />
    </>
  )
}

/** With whom the appointment is: a customer, or for a provider also a partner. */
function LinkFields({form, openPicker}: Omit<AppointmentFieldsProps, 'registerField'>) {
  const {draft, errors, change, busy, preset, offersPartner} = form
  const {link, linkKind} = draft
  const t = useT()
  const kind = offersPartner ? linkKind : 'customer'
  const field = {label: t(`schedule.detail.${kind}`), required: draft.type === 'meeting'}
  const nameless = kind === 'customer' ? t('customers.unnamed') : link?.id
  if (preset) {
    return (
      <SheetField {...field}>
        <ReadOnlyBox icon="person-outline" text={link?.name || preset.name} />
      </SheetField>
    )
  }
  return (
    <>
      {offersPartner && (
        <ChipsField
          label={t('schedule.detail.objectType')}
          values={LINK_KINDS}
          labelOf={each => t(`schedule.detail.${each}`)}
          value={linkKind}
          disabled={busy}
          onChange={chosen => change({linkKind: chosen, link: chosen === linkKind ? link : null})}
        />
      )}
      <PickedField
        {...field}
        text={link && kind === linkKind ? link.name || nameless : null}
        placeholder={t(kind === 'customer' ? 'schedule.detail.noCustomer' : 'schedule.detail.noPartnership')}
        errorText={errors.link}
        disabled={busy}
        onPress={() => openPicker(kind)}
      />
    </>
  )
}

interface Labelled {
  label: string
  required?: boolean
}

const PickedField = ({required, ...trigger}: TriggerRowProps & Labelled) => (
  <SheetField label={trigger.label} required={required}>
    <TriggerRow {...trigger} />
  </SheetField>
)

type TextFieldProps = DvInputProps & Labelled & {value: string; onChangeText: (text: string) => void; limit?: number}

function TextField({label, required, limit = Infinity, value, onChangeText, ...input}: TextFieldProps) {
  const [shown, echo] = useEcho(value)

  function type(text: string) {
    const kept = cutToLimit(text, limit)
    echo(kept)
    onChangeText(kept)
  }

  return (
    <SheetField label={label} required={required}>
      <DvInput {...input} accessibilityLabel={label} value={shown} onChangeText={type} />
    </SheetField>
  )
}

const styles = StyleSheet.create({
  link: {gap: tokens.spacing.base},
  notes: {minHeight: 76},
})
