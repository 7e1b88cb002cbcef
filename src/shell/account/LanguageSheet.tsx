import {Pressable, ScrollView, StyleSheet} from 'react-native'

import {LANGUAGE_NATIVE_LABELS, SUPPORTED_LANGUAGES, type Language} from '@/core/i18n'
import {useLanguage, useT} from '@/core/useT'
import {DvBottomSheet} from '@/design/DvBottomSheet'
import {DvIcon} from '@/design/DvIcon'
import {DvText} from '@/design/DvText'
import {tokens} from '@/design/tokens'
import {useColors} from '@/design/useColors'

interface LanguageSheetProps {
  visible: boolean
  onClose: () => void
  onChoose: (language: Language) => void
}

export function LanguageSheet({visible, onClose, onChoose}: LanguageSheetProps) {
  const t = useT()
  const {primary} = useColors()
  const current = useLanguage()
  return (
    <DvBottomSheet visible={visible} onClose={onClose} title={t('auth.language')} maxHeight="60%">
      <ScrollView showsVerticalScrollIndicator={false}>
        {SUPPORTED_LANGUAGES.map(language => {
          const chosen = language === current
          return (
            <Pressable
              key={language}
              accessibilityRole="radio"
              accessibilityState={{checked: chosen}}
              onPress={() => onChoose(language)}
              style={({pressed}) => [styles.row, pressed && styles.pressed]}
            >
              <DvText
                size="lg"
                weight={chosen ? 'semibold' : 'regular'}
                color={chosen ? 'brand' : 'primary'}
                style={styles.name}
              >
                {LANGUAGE_NATIVE_LABELS[language]}
              </DvText>
              {chosen && <DvIcon name="checkmark" size={20} color={primary} />}
            </Pressable>
          )
        })}
      </ScrollView>
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 52, gap: tokens.spacing.md},
  pressed: {opacity: 0.6},
  name: {flex: 1},
})
