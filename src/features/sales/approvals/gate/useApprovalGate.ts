import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import {ApiError} from '@/core/http/ApiError'
import type {CallOptions} from '@/core/http/apiClient'
import {onlyOnce} from '@/core/http/onlyOnce'
import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {readNumber} from '@/design/inputs/readNumber'
import {useLoaded} from '@/entity/loading/useLoaded'
import {QUIETLY} from '@/entity/loading/useQuietRefresh'
import type {ApprovalAttachment, ApprovalEntityType} from '@/features/sales/approvals/approvalRequest'
import {getApprovalsByEntity, previewApproval, submitApprovalForEntity} from '@/features/sales/approvalService'
import {useFailureLog} from './useFailureLog'

interface GateOptions {
  entityType: ApprovalEntityType
  entityId: string | undefined
  /** What the rules are matched against. */
  amount: number | string | null | undefined
  enabled: boolean
}

interface Submission {
  reason?: string
  attachments?: ApprovalAttachment[]
}

const SUBMITTED = {contracts: 'approvals.submit.submitted', payments: 'approvals.submit.submittedPayment'} as const

/** Asks whether a record must be approved before it goes on, and submits it. */
export function useApprovalGate({entityType, entityId = '', amount, enabled}: GateOptions) {
  const t = useT()
  const featureEnabled = useAuthStore(state => state.user?.features?.approvalEnabled === true)
  const active = featureEnabled && enabled && entityId !== ''
  const question = {entityType, entityId, amount: readNumber(String(amount ?? '')) ?? null}
  // A contract's page asks as it opens; only for a payment has somebody tapped.
  const load = (options?: CallOptions) => previewApproval(question, entityType === 'contracts' ? QUIETLY : options)
  const {data, error, loading, reload, refreshQuietly} = useLoaded(question, load, {enabled: active, keepData: active})
  useFailureLog(error, '[approval-gate] preview failed', [400, 403])
  const preview = error ? null : (data ?? null)

  /** Whether the request was taken; false where one is under way already. */
  async function submit(submission: Submission) {
    if (!entityId) return false
    try {
      await onlyOnce(
        `approval of ${entityId} ${JSON.stringify(submission)}`,
        () => submitApprovalForEntity({entityType, entityId, ...submission}),
        async () => (await getApprovalsByEntity(entityType, entityId)).some(({status}) => status === 'pending'),
      )
    } catch (failure) {
      if (!(failure instanceof ApiError && failure.status === 409)) throw failure
      reportFailure('approvals.submit', failure, {message: t('approvals.submit.alreadyPending'), kind: 'info'})
      return false
    }
    showToast({message: t(SUBMITTED[entityType]), kind: 'success'})
    return true
  }

  return {willIntercept: Boolean(preview?.willIntercept), preview, previewLoading: loading, refresh: reload, refreshQuietly, submit}
}
