import type {Translate} from '@/core/language/i18n'
import {askToConfirm} from '@/design/sheets/confirmSheet'
import {checkAppointmentConflict, type AppointmentInput} from '@/features/schedule/appointmentService'

const PATIENCE_MS = 5000

/** Asks when the owner has another meeting then. The check is only advice: its failure or silence stops nothing. */
export async function mayTakeTime({type, ownerId, startAt}: AppointmentInput, t: Translate) {
  if (!ownerId || !startAt) return true
  const found = await soon(signal => checkAppointmentConflict({type, ownerId, startAt}, {signal}))
  if (!found?.hasConflict || !found.warning) return true
  return askToConfirm({
    title: t('customerAppointment.conflictTitle'),
    body: found.warning,
    confirmText: t('common.confirm'),
    cancelText: t('common.cancel'),
  })
}

/** Null for a failure, and for what takes too long with all that the client tries again. */
function soon<Answer>(ask: (signal: AbortSignal) => Promise<Answer>) {
  const controller = new AbortController()
  return new Promise<Answer | null>(resolve => {
    const timer = setTimeout(() => {
      controller.abort()
      resolve(null)
    }, PATIENCE_MS)
    ask(controller.signal)
      .catch(() => null)
      .then(answer => {
        clearTimeout(timer)
        resolve(answer)
      })
  })
}
