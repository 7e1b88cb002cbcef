import {reportFailure} from '@/core/feedback/reportFailure'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import type {AttachmentItem} from './attachmentItem'
import {openAttachment} from './downloadAndShare'

const SCOPE = 'attachment.open'

/** Opens one file at a time, and says so when that fails. */
export function useOpenAttachment(onStart?: (item: AttachmentItem) => void) {
  const t = useT()
  const failure = {message: t('common.downloadFailed')}
  return useAction(
    SCOPE,
    (item: AttachmentItem) => {
      onStart?.(item)
      return openAttachment(item, reason => reportFailure(SCOPE, new Error(reason), failure))
    },
    failure,
  )
}
