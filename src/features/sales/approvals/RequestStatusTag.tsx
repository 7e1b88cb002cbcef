import {useRuntimeText, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {approvalStatusVariant} from './approvalRequest'

interface RequestStatusTagProps {
  status?: string | null
  overdue?: boolean
  waitingOnMe?: boolean
}

export function RequestStatusTag({status, overdue, waitingOnMe}: RequestStatusTagProps) {
  const t = useT()
  const runtimeText = useRuntimeText()
  if (!status) return null
  if (overdue) return <DvStatusTag appearance="filled" variant="danger" label={t('approvals.overdue')} />
  const label = waitingOnMe && status === 'pending' ? t('approvals.waitingMe') : runtimeText(`approvals.status.${status}`, status)
  return <DvStatusTag appearance="filled" variant={approvalStatusVariant(status)} label={label} />
}
