import {messageOf} from '@/core/feedback/messageOf'
import {usePagedList} from '@/entity/list/usePagedList'
import {useLoaded} from '@/entity/loading/useLoaded'
import {DEFAULT_TIMEOUT_HOURS} from '@/features/sales/approvals/approvalRequest'
import {getApprovalStats, listApprovalRequests, type ApprovalListQuery} from '@/features/sales/approvalService'

export function useApprovalList(query: ApprovalListQuery) {
  const load = async (page: number, pageSize: number) => {
    const {records, keywordTruncated, ...counts} = await listApprovalRequests({...query, page, pageSize})
    return {items: records, truncated: keywordTruncated, ...counts}
  }
  const {errorStatus, truncated, ...list} = usePagedList(query, load, {keepRows: true})
  // The time-out is the workspace's, the same for every tab.
  const stats = useLoaded('stats', () =>
    getApprovalStats({tab: query.tab}).catch(error => void console.warn('[approval-list] stats failed', messageOf(error))),
  )
  const forbidden = errorStatus === 403
  return {
    ...list,
    ...(forbidden && {items: [], total: 0, error: null}),
    forbidden,
    keywordTruncated: Boolean(truncated) && !forbidden,
    timeoutHours: stats.data?.timeoutHours ?? DEFAULT_TIMEOUT_HOURS,
  }
}
