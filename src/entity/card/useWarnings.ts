import {useRuntimeText, useT} from '@/core/language/useT'
import type {EntityCardData} from './entityCardData'

type Warned = Pick<EntityCardData, 'isStageBlocked' | 'blockReason' | 'staleNoFollowup'>

/** Why a record's stage has stalled, and how long nobody has called; each is empty when it doesn't apply. */
export function useWarnings({isStageBlocked, blockReason, staleNoFollowup}: Warned) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const days = staleNoFollowup?.stale ? (staleNoFollowup.daysStuck ?? 0) : 0
  return {
    blocked: isStageBlocked && blockReason?.templateKey ? runtimeText(blockReason.templateKey, undefined, blockReason.params ?? {}) : '',
    stale: days > 0 ? t('customerDetail.staleNoFollowup', {days}) : '',
  }
}
