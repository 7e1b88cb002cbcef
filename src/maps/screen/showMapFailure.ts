import {showToast} from '@/core/feedback/toastStore'
import type {Translate} from '@/core/language/i18n'

/** What a map screen says when its key is rejected. */
export const showMapFailure = (t: Translate) => showToast({message: t('map.common.loadFailed'), kind: 'error'})
