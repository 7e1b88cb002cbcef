import {i18n, translate, type Language} from '@/core/language/i18n'
import {rtlBoundaryCrossed, setDeviceLanguage} from '@/core/language/language'
import {promptRtlRestart} from './promptRtlRestart'

let choices = 0

/**
 * Changes the language at once. Where the layout has to turn round it offers the restart, but not before `save` has
 * ended: the restart would cut it off.
 */
export async function changeLanguage(language: Language, save?: (language: Language) => Promise<void>) {
  const choice = ++choices
  const needsRestart = rtlBoundaryCrossed(language)
  await setDeviceLanguage(language)
  const saved = save?.(language)
  if (!needsRestart) return
  await saved
  // Whoever has another language by now is asked for that one, if at all.
  if (choice === choices && language === i18n.language) void promptRtlRestart(translate)
}
