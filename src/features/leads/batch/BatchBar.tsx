import {BottomActionBar} from '@/entity/page/BottomActionBar'
import type {LeadBatch} from './useLeadBatchSelection'

/** `waiting`: the rows in sight are still those of another scope or filter. */
export function BatchBar({batch, waiting}: {batch: LeadBatch; waiting: boolean}) {
  const isDisabled = waiting || batch.batchSubmitting || batch.selectedIdList.length === 0
  return <BottomActionBar directActions={batch.batchActions} actionLoading={isDisabled} aboveTabs />
}
