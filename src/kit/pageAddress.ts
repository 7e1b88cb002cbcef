import {forceDirection, isRunningRTL} from '@/platform/direction'

/** What the page's address asks for: ?scheme=dark&dir=rtl&brand=green&lang=vi */
const asked = new URLSearchParams(document.location.search)

export const scheme = asked.get('scheme') === 'dark' ? 'dark' : 'light'
export const branded = asked.has('brand')
export const language = asked.get('dir') === 'rtl' ? 'ar' : (asked.get('lang') ?? 'en')

/** A frame in the page is asked for the same. */
export const sameSettings = document.location.search

/** The direction is fixed when the page starts, so the wrong one takes another start. */
export function startsInWrongDirection() {
  const rtl = language === 'ar'
  if (rtl === isRunningRTL()) return false
  forceDirection(rtl)
  document.location.reload()
  return true
}
