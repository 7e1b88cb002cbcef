import {useState} from 'react'
import {failureText} from '@/core/feedback/failureText'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {AttachmentEditor} from '@/entity/attachments/AttachmentEditor'
import {attachmentKeysIn, normalizeAttachmentColumn, toStoredAttachments, type AttachmentItem} from '@/entity/attachments/attachmentItem'
import {commitAttachmentChanges, type AttachmentTarget} from '@/entity/attachments/attachmentService'
import {DetailSectionCard} from '@/entity/profile/DetailSectionCard'

interface EntityAttachmentCardProps {
  title: string
  target: AttachmentTarget
  /** The record's column as the server sent it. */
  keys: unknown
  onChanged: () => void
  disabled: boolean
}

/** A document's files on its page: each one that is added or removed is saved at once. */
export function EntityAttachmentCard({title, target, keys, onChanged, disabled}: EntityAttachmentCardProps) {
  const t = useT()
  const [stored, setStored] = useState<AttachmentItem[]>(() => normalizeAttachmentColumn(keys))
  const [wanted, setWanted] = useState<AttachmentItem[]>([])
  const loadedKeys = attachmentKeysIn(keys).join('|')
  const [followedKeys, setFollowedKeys] = useState(loadedKeys)
  if (loadedKeys !== followedKeys) {
    setFollowedKeys(loadedKeys)
    setStored(normalizeAttachmentColumn(keys))
  }

  async function save(files: AttachmentItem[]) {
    setWanted(files)
    // Against the rows that were shown: a file that a colleague has added meanwhile is not one to remove.
    const baseline = toStoredAttachments(stored).map(({key}) => key)
    await commitAttachmentChanges(target, baseline, files)
    setStored(files)
    onChanged()
  }
  const [commit, busy] = useAction(`${target.entity}.attachments`, save, {
    message: error => failureText(error, t('common.uploadFailed')),
  })

  return (
    <DetailSectionCard title={title}>
      <AttachmentEditor value={busy ? wanted : stored} onChange={commit} disabled={disabled} busy={busy} />
    </DetailSectionCard>
  )
}
