import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {useColors} from '@/design/theme/useColors'
import {useRefusedAction} from '@/entity/loading/useQuietRefresh'
import {useApprovalGate} from '@/features/sales/approvals/gate/useApprovalGate'
import {useEntityApproval} from '@/features/sales/approvals/gate/useEntityApproval'
import type {ContractRecord} from '@/features/sales/contractService'
import {CONTRACT_STATUS} from '@/features/sales/status/documentStatus'
import type {OfferedAction, useDocumentPage} from './useDocumentPage'

/** What approvals do to a contract's page: a draft under a rule is submitted rather than moved, and is then locked. */
export function useContractApproval({id, record, actions, open}: ReturnType<typeof useDocumentPage<ContractRecord>>) {
  const t = useT()
  const {textTertiary} = useColors()
  const requests = useEntityApproval('contracts', id)
  const {locked} = requests
  const gate = useApprovalGate({
    entityType: 'contracts',
    entityId: id,
    amount: record.data?.totalAmount,
    enabled: record.data?.status === CONTRACT_STATUS.DRAFT && !locked,
  })

  /** What was done on the page of a request, or by a colleague, has changed all three. */
  function refreshQuietly() {
    record.refreshQuietly()
    requests.refreshQuietly()
    gate.refreshQuietly()
  }
  useOnFocus(refreshQuietly, {skipFirst: true})
  useRefusedAction(true, refreshQuietly)

  const sayLocked = () => showToast({message: t('approvals.panel.locked'), kind: 'info'})
  const lockable = (action: OfferedAction) => (action && locked ? {...action, color: textTertiary, onPress: sayLocked} : action)
  const submit: OfferedAction = {icon: 'send-outline', label: t('approvals.submit.entry'), onPress: open('submit')}

  return {
    requests,
    gate,
    actions: {
      ...actions,
      edit: lockable(actions.edit),
      status: !locked && actions.status && (gate.willIntercept ? submit : actions.status),
      remove: lockable(actions.remove),
    },
    refreshAll: () => Promise.all([record.reload(), requests.reload(), gate.refresh()]),
  }
}
