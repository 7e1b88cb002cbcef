import {useAuthStore} from '@/core/identity/authStore'
import {useLoaded} from '@/entity/loading/useLoaded'
import {QUIETLY} from '@/entity/loading/useQuietRefresh'
import type {ApprovalEntityType} from '@/features/sales/approvals/approvalRequest'
import {getApprovalsByEntity, withdrawApprovalRequest} from '@/features/sales/approvalService'
import {useFailureLog} from './useFailureLog'

/** A record's requests for approval. When they can't be loaded it is not locked: the server refuses what must not be. */
export function useEntityApproval(entityType: ApprovalEntityType, id: string) {
  const userId = useAuthStore(state => state.user?.id)
  // Nobody has asked for it, so no contract opens with its failure.
  const load = () => getApprovalsByEntity(entityType, id, QUIETLY)
  const {data, error, reload, refreshQuietly} = useLoaded([entityType, id], load, {enabled: id !== '', entity: 'approvals'})
  useFailureLog(error, '[entity-approval] load failed', [403, 404])
  const rounds = error ? [] : (data ?? [])
  const pending = rounds.find(({status}) => status === 'pending') ?? null
  return {
    rounds,
    pending,
    locked: pending !== null,
    canWithdraw: pending !== null && pending.submittedBy === userId,
    reload,
    refreshQuietly,
    /** The caller reloads, together with whatever else it shows. */
    async withdraw() {
      if (pending) await withdrawApprovalRequest(pending.id)
    },
  }
}
