import type {AppointmentRecord} from '@/features/schedule/appointmentService'
import type {AppointmentPermissions} from '@/features/schedule/useAppointmentPermissions'

const ACTIONS = [
  {key: 'edit', icon: 'create-outline'},
  {key: 'complete', icon: 'checkmark-done-outline'},
  {key: 'reopen', icon: 'refresh-outline'},
  {key: 'cancel', icon: 'close-circle-outline'},
  {key: 'delete', icon: 'trash-outline'},
] as const

/** What a person may do with an appointment, in the order of the bar. Who is only invited just answers. */
export function offeredActions(
  {status, ownerId, creatorId, myParticipantStatus}: AppointmentRecord,
  userId: string | undefined,
  {canUpdate, canDelete}: Pick<AppointmentPermissions, 'canUpdate' | 'canDelete'>,
) {
  if (myParticipantStatus && userId !== ownerId && userId !== creatorId) return []
  const canEnd = canUpdate && (status === 'pending' || status === 'in_progress')
  const canReopen = canUpdate && (status === 'completed' || status === 'cancelled')
  const offered = {edit: canUpdate, complete: canEnd, reopen: canReopen, cancel: canEnd, delete: canDelete}
  return ACTIONS.filter(({key}) => offered[key])
}
