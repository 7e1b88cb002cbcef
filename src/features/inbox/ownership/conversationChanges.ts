import {showToast} from '@/core/feedback/toastStore'
import {translate, type TextKey} from '@/core/language/i18n'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {OWNERSHIP_CALLS, type OwnedSource} from './ownershipCalls'

type Call = (id: string) => Promise<unknown>
type Done = 'released' | 'closed' | 'reopened'
type Fields = {ownerId?: null; status?: 'open' | 'closed'}

export interface ChangeKind {
  source: OwnedSource
  texts: Record<'release' | 'releaseConfirm' | 'close' | 'closeConfirm' | Done, TextKey>
  close: Call
  reopen: Call
}

/** Releasing, closing and reopening, for an action sheet, which tells of their failures. */
export function conversationChanges({source, texts, close, reopen}: ChangeKind, id: string, patch: (fields: Fields) => void) {
  async function change(call: Call, fields: Fields, done: Done) {
    await call(id)
    patch(fields)
    showToast({message: translate(texts[done]), kind: 'success'})
  }

  const ask = (action: 'release' | 'close', onConfirm: () => Promise<void>) =>
    showConfirm({
      title: translate(texts[action]),
      body: translate(texts[`${action}Confirm`]),
      confirmText: translate(texts[action]),
      cancelText: translate('common.cancel'),
      destructive: action === 'close',
      onConfirm,
    })

  return {
    release: () => ask('release', () => change(OWNERSHIP_CALLS[source].release, {ownerId: null}, 'released')),
    close: () => ask('close', () => change(close, {status: 'closed'}, 'closed')),
    reopen: () => change(reopen, {status: 'open'}, 'reopened'),
  }
}
