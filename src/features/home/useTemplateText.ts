import type {TextParams} from '@/core/language/i18n'
import {useRTL} from '@/core/language/useRTL'
import {useRuntimeText} from '@/core/language/useT'

/**
 * A sentence that the server names by its key. Many begin with somebody's name, and a text runs as its first letter
 * does: the mark in front keeps an Arabic name from turning an English sentence round.
 */
export function useTemplateText() {
  const text = useRuntimeText()
  const {isRTL} = useRTL()
  return (key: string, params?: TextParams) => (isRTL ? '\u200F' : '\u200E') + text(key, undefined, params ?? {})
}
