import {useLayoutEffect, useRef, useState} from 'react'
import {reportFailure} from '@/core/feedback/reportFailure'
import {translate} from '@/core/language/i18n'
import {sameContent} from '@/design/sheets/sameContent'
import {attachmentKeysIn, normalizeAttachmentColumn, type AttachmentItem} from './attachmentItem'
import {commitAttachmentChanges, type AttachmentTarget} from './attachmentService'

export type StagedAttachments = ReturnType<typeof useStagedAttachments>

/** One list of a record's files while a sheet edits it: the record hears of the changes only at `commit`. */
export function useStagedAttachments(entity: AttachmentTarget['entity'], field?: AttachmentTarget['field']) {
  const [files, setFiles] = useState<AttachmentItem[]>([])
  const [loaded, setLoaded] = useState(files)
  const drawn = useRef(files)
  /** The keys that the server is known to have. */
  const baseline = useRef<string[]>([])
  useLayoutEffect(() => {
    drawn.current = files
  })

  function load(column: unknown) {
    baseline.current = attachmentKeysIn(column)
    const items = normalizeAttachmentColumn(column)
    setFiles(items)
    setLoaded(items)
  }

  async function commit(id: string) {
    const before = baseline.current
    const keys = await commitAttachmentChanges({entity, id, field}, before, drawn.current)
    // The sheet may hold another record by now.
    if (baseline.current === before) baseline.current = keys
  }

  return {files, setFiles, changed: !sameContent(files, loaded), load, reset: () => load([]), commit}
}

/** After the record was saved. False when a list failed: that has been said, and no "Saved" may take its place. */
export async function commitStagedAttachments(lists: Pick<StagedAttachments, 'commit'>[], id: string) {
  const outcomes = await Promise.allSettled(lists.map(list => list.commit(id)))
  const failure = outcomes.find(({status}) => status === 'rejected') as PromiseRejectedResult | undefined
  if (failure) reportFailure('attachment.commit', failure.reason, {message: translate('common.attachmentCommitFailed')})
  return !failure
}
