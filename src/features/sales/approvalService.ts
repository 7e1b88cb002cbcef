import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'

/** How many approval requests wait for the signed-in person. */
export async function getApprovalPendingCount(): Promise<number> {
  const answer = await apiClient.get('/approvals/requests/count')
  return Number(answerData<{pending?: unknown}>(answer)?.pending) || 0
}
