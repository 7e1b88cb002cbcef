import {useEffect, useRef} from 'react'
import {useLanguage} from '@/core/language/useT'

/** Calls back once after each change of the app's language; not at the start. */
export function useOnLanguageChange(callback: () => void) {
  const language = useLanguage()
  const seen = useRef(language)
  useEffect(() => {
    if (seen.current === language) return
    seen.current = language
    callback()
  })
}
