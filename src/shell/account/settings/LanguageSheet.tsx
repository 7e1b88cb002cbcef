import {LANGUAGE_NATIVE_LABELS, SUPPORTED_LANGUAGES, type Language} from '@/core/language/i18n'
import {useLanguage} from '@/core/language/useT'
import {ChoiceSheet} from '@/design/sheets/ChoiceSheet'

interface LanguageSheetProps {
  visible: boolean
  onClose: () => void
  title: string
  onChoose: (language: Language) => void
}

export function LanguageSheet(props: LanguageSheetProps) {
  return (
    <ChoiceSheet
      {...props}
      maxHeight="60%"
      choices={SUPPORTED_LANGUAGES}
      labelOf={language => LANGUAGE_NATIVE_LABELS[language]}
      current={useLanguage()}
    />
  )
}
