import {useSyncExternalStore} from 'react'

import {i18n, translatorsOf, type Language, type RuntimeTranslate, type Translate} from './i18n'

function subscribe(onChange: () => void) {
  i18n.on('languageChanged', onChange)
  return () => i18n.off('languageChanged', onChange)
}

const currentLanguage = () => i18n.language

export const useLanguage = (): Language => useSyncExternalStore(subscribe, currentLanguage, currentLanguage)

export const useT = (): Translate => translatorsOf[useLanguage()].text

/** For keys that are put together or sent at run time: the text, else the fallback, else the key. */
export const useRuntimeText = (): RuntimeTranslate => translatorsOf[useLanguage()].runtimeText
