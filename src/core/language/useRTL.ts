import {isRunningRTL, turnsLeftAndRight} from '@/platform/screen/direction'
import {RTL_LANGUAGES} from '@/platform/screen/rtlLanguages'
import {useLanguage} from './useT'

/**
 * Rows and texts follow the running direction by themselves; after a choice of language that runs the other way
 * these values turn them round until the restart.
 */
export function useRTL() {
  const languageIsRTL = RTL_LANGUAGES.includes(useLanguage())
  const isRTL = isRunningRTL() || languageIsRTL
  const turned = languageIsRTL !== isRunningRTL()
  const startsRight = turnsLeftAndRight ? turned : languageIsRTL
  return {
    isRTL,
    dir: isRTL ? 'rtl' : 'ltr',
    flex: turned ? 'row-reverse' : 'row',
    textAlign: startsRight ? 'right' : 'left',
    startSide: startsRight ? 'right' : 'left',
    endSide: startsRight ? 'left' : 'right',
  } as const
}
