import {formatRelative} from '@/core/language/format'
import {useLanguage} from '@/core/language/useT'
import {useAsOfNow} from './useAsOfNow'

/** How long ago something was, in words. */
export function useRelativeTime(time: string | null | undefined) {
  const language = useLanguage()
  return useAsOfNow(() => formatRelative(time, language))
}
