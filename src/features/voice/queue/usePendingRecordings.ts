import {useEffect, useEffectEvent, useState} from 'react'
import {messageOf} from '@/core/feedback/messageOf'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useAuthStore} from '@/core/identity/authStore'
import {translate} from '@/core/language/i18n'
import {useOnFocus} from '@/design/pages/useOnFocus'
import type {PendingRecording} from './pendingIndex'
import {listPendingRecordings, queueChanges} from './pendingRecordings'
import {uploadPendingRecording} from './uploadPendingRecording'

/** What waits on the device for whoever is signed in, and the sending of all of it. */
export function usePendingRecordings(onUploaded?: () => void) {
  const [entries, setEntries] = useState<PendingRecording[]>([])

  const list = () =>
    listOwn().then(
      found => {
        setEntries(found)
        return found.length
      },
      error => console.warn('[PendingRecordingsBanner] list pending failed:', messageOf(error)),
    )
  useOnFocus(list)

  const [retryAll, busy] = useAction('PendingRecordingsBanner', async () => {
    const failed = await uploadInTurn(entries)
    await list()
    if (failed > 0) showToast({message: translate('voice.list.pendingFailed'), kind: 'error'})
    if (failed < entries.length) onUploaded?.()
  })

  // The recorder sends and discards, too.
  const listAgain = useEffectEvent(async () => {
    const left = await list()
    if (!busy && left !== undefined && left < entries.length) onUploaded?.()
  })
  useEffect(() => queueChanges.subscribe(() => void listAgain()), [])

  return {count: entries.length, busy, retryAll}
}

async function listOwn() {
  const {id: userId, tenantId} = useAuthStore.getState().user ?? {}
  return userId && tenantId ? listPendingRecordings({userId, tenantId}) : []
}

/** Gives the number of those that failed. */
async function uploadInTurn(entries: PendingRecording[]) {
  let failed = 0
  for (const entry of entries) {
    try {
      await uploadPendingRecording(entry)
    } catch (error) {
      failed += 1
      console.warn('[PendingRecordingsBanner] upload failed:', entry.id, messageOf(error))
    }
  }
  return failed
}
