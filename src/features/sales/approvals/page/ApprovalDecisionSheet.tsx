import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {ApiError} from '@/core/http/ApiError'
import {useT} from '@/core/language/useT'
import {SaveSheet} from '@/design/sheets/SaveSheet'
import {ApprovalNoteFields, useApprovalNote} from '@/features/sales/approvals/ApprovalNoteFields'
import {approveRequest, rejectRequest, type ApprovalDecisionResult} from '@/features/sales/approvalService'

export type DecisionMode = 'approve' | 'reject'

interface ApprovalDecisionSheetProps {
  visible: boolean
  mode: DecisionMode
  requestId: string
  expectedNodeIndex: number
  onClose: () => void
  /** Also called, without a result, when someone else was quicker. */
  onDone: (result?: ApprovalDecisionResult) => void
}

function outcomeOf({idempotentReplay, finished, nodeAdvanced}: ApprovalDecisionResult = {}) {
  if (idempotentReplay) return 'alreadyHandled'
  if (finished === 'approved' || finished === 'rejected') return finished
  return nodeAdvanced ? 'nodeAdvanced' : 'waitingCoSign'
}

export function ApprovalDecisionSheet({visible, mode, requestId, expectedNodeIndex, onClose, onDone}: ApprovalDecisionSheetProps) {
  const t = useT()
  const note = useApprovalNote(visible)
  const rejects = mode === 'reject'
  const [submit, submitting] = useAction(`approvals.${mode}`, async () => {
    if (rejects && !note.text.trim()) return showToast({message: t('approvals.decision.rejectNeedsComment'), kind: 'error'})
    const said = note.checked()
    if (!said) return
    const send = rejects ? rejectRequest : approveRequest
    await send(requestId, {comment: said.text, attachments: said.attachments, expectedNodeIndex}).then(
      result => {
        showToast({message: t(`approvals.result.${outcomeOf(result)}`), kind: 'success'})
        onDone(result)
      },
      error => {
        if (!(error instanceof ApiError && error.status === 409)) throw error
        showToast({message: t('approvals.result.conflict'), kind: 'info'})
        onDone()
      },
    )
    onClose()
  })

  return (
    <SaveSheet
      visible={visible}
      onClose={onClose}
      title={t(`approvals.decision.${mode}Title`)}
      maxHeight="90%"
      saveText={t(`approvals.actions.${mode}`)}
      saving={submitting}
      onSave={submit}
    >
      <ApprovalNoteFields
        note={note}
        label={`${t('approvals.decision.comment')} ${t(rejects ? 'approvals.decision.required' : 'approvals.decision.optional')}`}
        placeholder={t(`approvals.decision.${mode}Placeholder`)}
        disabled={submitting}
      />
    </SaveSheet>
  )
}
