import {translate} from '@/core/language/i18n'
import {askToConfirm} from '@/design/sheets/confirmSheet'

/** Asks before audio is deleted that the server doesn't have. `facts` stand first, a line each. */
export const askToDiscardAudio = (discard: () => unknown, facts: string[] = []) =>
  askToConfirm({
    title: translate('voice.confirm.discardConfirmTitle'),
    body: [...facts, translate('voice.recorder.discardBody')].join('\n'),
    confirmText: translate('voice.recorder.discard'),
    cancelText: translate('common.cancel'),
    destructive: true,
    onConfirm: discard,
  })
