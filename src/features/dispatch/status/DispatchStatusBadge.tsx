import type {StatusTable} from '@/entity/status/statusTable'
import {StatusTag} from '@/entity/status/StatusTag'

const DISPATCH_STATUSES: StatusTable = {
  textPrefix: 'dispatches.status.',
  tones: {
    dispatched: 'info',
    accepted: 'success',
    rejected: 'danger',
    completed: 'warning',
    confirmed: 'success',
    disputed: 'danger',
    customer_invalid: 'danger',
  },
}

export function DispatchStatusBadge({status, size = 'sm'}: {status?: string | null; size?: 'sm' | 'base'}) {
  return <StatusTag table={DISPATCH_STATUSES} status={status} size={size === 'base' ? 'md' : 'sm'} />
}
