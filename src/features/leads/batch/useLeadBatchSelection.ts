import {useState} from 'react'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useRuntimeText, useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {refusalText} from '@/entity/cardActions/actionQuestion'
import {actionLabelOf} from '@/entity/cardActions/actionRegistry'
import {afterSave, type ListToRefresh} from '@/entity/list/afterSave'
import type {DetailBarAction} from '@/entity/page/BottomActionBar'
import type {CustomerListScope} from '@/features/customers/customerService'
import {batchClaimLeads, batchDeleteLeads, batchReleaseLeads} from '@/features/leads/leadService'
import {useSelection} from './useSelection'

/** The list's batch mode: what is ticked, and what this person may do with it in this scope. */
export function useLeadBatchSelection(loadedLeads: readonly {id: string}[], scope: CustomerListScope, list: ListToRefresh) {
  const t = useT()
  const runtimeText = useRuntimeText()
  const role = useAuthStore(state => state.user?.role)
  const selection = useSelection(loadedLeads)
  const [batchTransferVisible, setBatchTransferVisible] = useState(false)
  const ids = selection.selectedIdList

  const finishBatch = (stored?: unknown) => {
    selection.exitSelection()
    afterSave(list)(stored)
  }

  const [run, batchSubmitting] = useAction(
    'lead.batch',
    async (send: () => Promise<number | undefined>) => {
      if (ids.length === 0) return
      const count = (await send()) ?? ids.length
      if (count === 0) {
        showToast({message: t('common.actionFailed'), kind: 'error'})
        return list.refreshQuietly()
      }
      showToast({message: t('leads.batch.success', {count}), kind: count < ids.length ? 'warning' : 'success'})
      finishBatch(count)
    },
    {message: refusalText},
  )

  const askThenRun = (kind: 'release' | 'delete', send: () => Promise<number | undefined>) =>
    showConfirm({
      title: t(`leads.batch.${kind}ConfirmTitle`),
      body: t(`leads.batch.${kind}ConfirmBody`, {count: ids.length}),
      confirmText: t('common.confirm'),
      cancelText: t('common.cancel'),
      destructive: true,
      onConfirm: () => run(send),
    })

  const claim = () => void run(async () => (await batchClaimLeads(ids)).claimed)
  const release = () => askThenRun('release', async () => (await batchReleaseLeads(ids)).released)
  const remove = () =>
    askThenRun('delete', async () => (await batchDeleteLeads(ids, scope === 'my' ? 'my' : 'all')).deleted)

  const offer = (key: string, right: string, cardAction: string, onPress: () => void): DetailBarAction[] =>
    userHasPermission(role, 'leads', right) ? [{key, label: actionLabelOf(runtimeText, cardAction), onPress}] : []
  const batchActions = [
    ...(scope === 'publicSea'
      ? [
          ...offer('claim', 'claim', 'claimFromPublicSea', claim),
          ...offer('transfer', 'assign', 'assignFromPublicSea', () => setBatchTransferVisible(true)),
        ]
      : offer('release', 'release', 'releaseToPublicSea', release)),
    ...offer('delete', 'delete', 'deleteLead', remove),
  ]

  return {
    ...selection,
    batchActions,
    canBatch: batchActions.length > 0,
    batchSubmitting,
    batchTransferVisible,
    setBatchTransferVisible,
    finishBatch,
  }
}

export type LeadBatch = ReturnType<typeof useLeadBatchSelection>
