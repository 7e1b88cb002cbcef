import {useState} from 'react'
import {showToast} from '@/core/feedback/toastStore'
import {withNote} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {EchoInput} from '@/design/inputs/EchoInput'
import {SheetField} from '@/design/inputs/SheetInput'
import {useChanged} from '@/design/sheets/useChanged'
import {useOpening} from '@/design/sheets/useOpening'
import {AttachmentEditor} from '@/entity/attachments/AttachmentEditor'
import type {AttachmentItem} from '@/entity/attachments/attachmentItem'
import {SectionCaption} from '@/entity/profile/DetailSectionCard'
import {MAX_APPROVAL_ATTACHMENTS as max, toApprovalAttachments} from './approvalRequest'

/** The words and files that go with a submission or a decision; each opening of the sheet begins without any. */
export function useApprovalNote(visible: boolean) {
  const t = useT()
  const [text, setText] = useState('')
  const [files, setFiles] = useState<AttachmentItem[]>([])
  useOpening(visible, () => {
    setText('')
    setFiles([])
  })
  const changed = useChanged(visible, [text, files])
  /** What to send, without what is empty. With too many files it says so, and gives null. */
  function checked() {
    if (files.length > max) {
      showToast({message: t('approvals.decision.attachmentsTooMany', {max}), kind: 'error'})
      return null
    }
    return {text: text.trim() || undefined, attachments: files.length > 0 ? toApprovalAttachments(files) : undefined}
  }
  return {text, setText, files, setFiles, changed, checked}
}

const LINE = 24

interface ApprovalNoteFieldsProps {
  note: ReturnType<typeof useApprovalNote>
  label: string
  mustWrite?: boolean
  placeholder: string
  lines?: number
  disabled: boolean
}

export function ApprovalNoteFields({note, mustWrite = false, placeholder, lines = 4, disabled, ...props}: ApprovalNoteFieldsProps) {
  const t = useT()
  const language = useLanguage()
  const optional = t('approvals.decision.optional')
  const label = withNote(language, props.label, mustWrite ? t('approvals.decision.required') : optional)
  return (
    <>
      <SheetField label={label}>
        <EchoInput
          accessibilityLabel={label}
          placeholder={placeholder}
          multiline
          numberOfLines={lines}
          maxLength={1000}
          style={{minHeight: lines * LINE}}
          value={note.text}
          onChangeText={note.setText}
        />
      </SheetField>
      <SheetField label={withNote(language, t('approvals.decision.attachments'), optional)}>
        <AttachmentEditor value={note.files} onChange={note.setFiles} disabled={disabled} />
        <SectionCaption>{t('approvals.decision.attachmentsHint', {max})}</SectionCaption>
      </SheetField>
    </>
  )
}
