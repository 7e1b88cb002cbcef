import {useState} from 'react'
import {Pressable, StyleSheet} from 'react-native'

import {LANGUAGE_NATIVE_LABELS} from '@/core/language/i18n'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {changeLanguage} from '@/shell/account/settings/changeLanguage'
import {LanguageSheet} from '@/shell/account/settings/LanguageSheet'

/** Before the sign-in the choice is kept on the device; a person's own language takes over with the sign-in. */
export function LanguageMenu() {
  const t = useT()
  const colors = useColors()
  const language = useLanguage()
  const [open, setOpen] = useState(false)

  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${t('auth.language')}, ${LANGUAGE_NATIVE_LABELS[language]}`}
        onPress={() => setOpen(true)}
        style={({pressed}) => [styles.trigger, {backgroundColor: pressed ? colors.bgActive : colors.bgHover}]}
      >
        <DvIcon name="globe-outline" size={18} color={colors.textSecondary} />
        <DvText variant="caption" weight="medium" color="secondary">
          {LANGUAGE_NATIVE_LABELS[language]}
        </DvText>
        <DvIcon name="chevron-down" size={14} color={colors.textTertiary} />
      </Pressable>
      <LanguageSheet visible={open} onClose={() => setOpen(false)} title={t('auth.language')} onChoose={changeLanguage} />
    </>
  )
}

const styles = StyleSheet.create({
  trigger: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    marginTop: tokens.spacing.sm,
    marginHorizontal: tokens.spacing.base,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.pill,
  },
})
