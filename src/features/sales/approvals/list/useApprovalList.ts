import type {CallOptions} from '@/core/http/apiClient'
import {usePagedList} from '@/entity/list/usePagedList'
import {useLoaded} from '@/entity/loading/useLoaded'
import {DEFAULT_TIMEOUT_HOURS, type ApprovalRequest} from '@/features/sales/approvals/approvalRequest'
import {getApprovalStats, listApprovalRequests, type ApprovalListQuery} from '@/features/sales/approvalService'

export function useApprovalList(query: ApprovalListQuery) {
  const load = async (page: number, pageSize: number, options?: CallOptions) => {
    const {records, keywordTruncated, ...counts} = await listApprovalRequests({...query, page, pageSize}, options)
    return {items: records, truncated: keywordTruncated, ...counts}
  }
  const belongs = ({status, canAct}: ApprovalRequest) => query.tab !== 'pending' || (status === 'pending' && canAct !== false)
  const {errorStatus, truncated, ...list} = usePagedList(query, load, {entity: 'approvals', belongs, keepRows: true})
  // The time-out is the workspace's, the same for every tab.
  const stats = useLoaded('stats', options => getApprovalStats({tab: query.tab}, options))
  const forbidden = errorStatus === 403
  return {
    ...list,
    ...(forbidden && {items: [], total: 0, error: null}),
    forbidden,
    keywordTruncated: Boolean(truncated) && !forbidden,
    timeoutHours: stats.data?.timeoutHours ?? DEFAULT_TIMEOUT_HOURS,
  }
}
