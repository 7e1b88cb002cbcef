import {StatusTag} from '@/entity/status/StatusTag'
import {LEAD_STATUS_TABLE} from './leadStatus'
import {useLeadStatusOptions} from './useLeadStatusOptions'

export function LeadStatusTag({status}: {status?: string | null}) {
  const {options} = useLeadStatusOptions()
  return <StatusTag table={LEAD_STATUS_TABLE} status={status} options={options} />
}
