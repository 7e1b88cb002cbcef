import {Pressable, StyleSheet, View} from 'react-native'

import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {goBack} from '@/design/pages/goBack'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ConsentRow} from './ConsentRow'
import {ErrorLine} from '@/design/content/ErrorLine'
import {HintLink} from './HintLink'
import {RegistrationFields} from './RegistrationFields'
import {SignedOutPage} from './SignedOutPage'
import {useRegistration} from './useRegistration'

/** A new company workspace, and its first person in it. */
export function RegisterScreen() {
  const t = useT()
  const form = useRegistration()
  const {submitting, accepted} = form
  return (
    <SignedOutPage top={<BackRow />}>
      <View style={styles.header}>
        <DvText role="heading" variant="title" weight="bold" color="title">
          {t('auth.signup.title')}
        </DvText>
        <DvText variant="caption" color="secondary">
          {t('auth.signup.subtitle')}
        </DvText>
      </View>
      <View style={styles.form}>
        <RegistrationFields form={form} />
        <ConsentRow accepted={accepted} onToggle={form.toggleAccepted} />
        <ErrorLine message={form.message} />
        <DvButton size="lg" fullWidth loading={submitting} disabled={submitting || !accepted} onPress={form.submit}>
          {t('auth.signup.submit')}
        </DvButton>
        <HintLink hint={t('auth.signup.haveAccount')} link={t('auth.login')} disabled={submitting} onPress={goBack} />
      </View>
    </SignedOutPage>
  )
}

function BackRow() {
  const t = useT()
  const {textSecondary} = useColors()
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('auth.signup.backToLogin')}
      onPress={goBack}
      style={({pressed}) => [styles.back, pressed && styles.pressed]}
    >
      <DvIcon name="chevron-back" size={20} color={textSecondary} />
      <DvText variant="caption" color="secondary">
        {t('auth.signup.backToLogin')}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: tokens.spacing.xs,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.base,
    marginTop: tokens.spacing.sm,
  },
  pressed: {opacity: 0.6},
  header: {gap: tokens.spacing.xs, marginVertical: tokens.spacing.lg},
  form: {gap: tokens.spacing.base},
})
