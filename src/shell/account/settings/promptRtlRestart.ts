import type {Translate} from '@/core/language/i18n'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {reloadApp} from '@/shell/updates/reloadApp'

/** The layout turns round only at a start: offers it now. */
export function promptRtlRestart(t: Translate) {
  showConfirm({
    title: t('common.rtlRestart.title'),
    body: t('common.rtlRestart.body'),
    confirmText: t('common.rtlRestart.confirm'),
    cancelText: t('common.rtlRestart.later'),
    onConfirm: reloadApp,
  })
}
