import type {Translate} from '@/core/language/i18n'

/** Minutes before an appointment's time. The server does the reminding. */
export const REMINDERS = ['0', '5', '15', '30', '60', '1440'] as const

/** One that was set elsewhere shows as its number. */
export function reminderLabel(minutes: string | number, t: Translate) {
  const known = REMINDERS.find(each => each === String(minutes))
  return known ? t(`customerAppointment.reminderOpt.${known}`) : String(minutes)
}
