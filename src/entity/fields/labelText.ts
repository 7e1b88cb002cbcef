import {textInFirstOf} from '@/core/language/getLabel'

/** The label of a configured field, of one of its options or of a region; `lang` is the language of the app. */
export const labelText = (label: unknown, lang: string) => textInFirstOf([lang, 'en', 'zh'], label)
