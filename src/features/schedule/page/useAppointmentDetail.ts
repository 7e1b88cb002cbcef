import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {announceChange} from '@/entity/list/announcements'
import {useLoaded} from '@/entity/loading/useLoaded'
import {useRecordDeletion} from '@/entity/page/useRecordDeletion'
import {deleteAppointment, getAppointment, updateAppointment, type AppointmentRecord} from '@/features/schedule/appointmentService'

const SUCCESS = {
  completed: 'schedule.action.completeSuccess',
  cancelled: 'schedule.action.cancelSuccess',
  pending: 'schedule.action.updateSuccess',
} as const

/** One appointment, and what changes its status or deletes it. */
export function useAppointmentDetail(id: string) {
  const t = useT()
  const record = useLoaded(id, options => getAppointment(id, options), {entity: 'appointments'})
  const [setStatus, changing] = useAction('appointment.status', (status: keyof typeof SUCCESS) =>
    updateAppointment(id, {status}).then(
      () => {
        showToast({message: t(SUCCESS[status]), kind: 'success'})
        // Who goes back before the reload has ended finds it so, too.
        const changed: AppointmentRecord = {id, status}
        announceChange('appointments', changed)
        return record.reload()
      },
      error => reportFailure('appointment.status', error, {context: {status}}),
    ),
  )
  const [remove, deleting] = useRecordDeletion('appointments', id, deleteAppointment, {
    title: t('schedule.action.deleteConfirmTitle'),
    body: t('schedule.action.deleteConfirmBody'),
    confirmText: t('schedule.action.delete'),
    success: t('schedule.action.deleteSuccess'),
  })
  const complete = () =>
    showConfirm({
      title: t('schedule.action.completeConfirmTitle'),
      body: t('schedule.action.completeConfirmBody'),
      confirmText: t('schedule.action.complete'),
      onConfirm: () => setStatus('completed'),
    })
  return {
    record,
    actionLoading: changing || deleting,
    complete,
    cancel: () => setStatus('cancelled'),
    reopen: () => setStatus('pending'),
    remove,
  }
}
