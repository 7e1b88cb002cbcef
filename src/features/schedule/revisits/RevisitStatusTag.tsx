import {StatusTag} from '@/entity/status/StatusTag'
import type {StatusTable} from '@/entity/status/statusTable'

const STATUSES: StatusTable = {
  textPrefix: 'revisits.status.',
  tones: {pending: 'warning', completed: 'success', cancelled: 'neutral', overdue: 'danger'},
}

export function RevisitStatusTag({status}: {status?: string}) {
  return <StatusTag table={STATUSES} status={status} />
}
