import {ApiError} from '@/core/http/ApiError'
import {translate} from '@/core/language/i18n'

/**
 * Says above the buttons that the form holds a newer record now, with the changes that were made in it; `isDoubled`
 * if a line that both have changed is there in both versions.
 */
export function changedByColleague(isDoubled = false) {
  const friendlyMessage = translate(isDoubled ? 'common.itemChangedByBoth' : 'common.changedByColleague')
  return new ApiError({kind: 'business', status: 409, friendlyMessage, toastDone: true})
}
