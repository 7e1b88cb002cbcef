import {textInFirstOf} from '@/core/language/getLabel'
import type {FieldOption} from './fieldConfigService'

/** The label of a configured field, of one of its options or of a region; `lang` is the language of the app. */
export const labelText = (label: unknown, lang: string) => textInFirstOf([lang, 'en', 'zh'], label)

/** What an option is called; one without a label shows its value. */
export const optionText = ({value, label}: FieldOption, lang: string) => labelText(label, lang) || value
