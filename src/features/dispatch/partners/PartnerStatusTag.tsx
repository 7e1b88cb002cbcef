import {StatusTag, type StatusTagProps} from '@/entity/status/StatusTag'
import type {StatusTable} from '@/entity/status/statusTable'

const STATUS_TABLE: StatusTable = {
  textPrefix: 'partners.status.',
  tones: {pending: 'warning', active: 'success', suspended: 'neutral', terminated: 'danger'},
}

export function PartnerStatusTag(props: Pick<StatusTagProps, 'status' | 'appearance'>) {
  return <StatusTag {...props} table={STATUS_TABLE} />
}
