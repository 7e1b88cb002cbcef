import {router} from 'expo-router'
import {useRef, useState, type ComponentRef} from 'react'
import {StyleSheet, View} from 'react-native'

import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvPlainInput} from '@/design/inputs/DvPlainInput'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ErrorLine} from '@/design/content/ErrorLine'
import {HintLink} from './HintLink'
import type {SignIn} from './useSignIn'

export function SignInForm({signIn}: {signIn: SignIn}) {
  const t = useT()
  const {textTertiary} = useColors()
  const passwordField = useRef<ComponentRef<typeof DvPlainInput>>(null)
  const [passwordShown, setPasswordShown] = useState(false)
  const {busy} = signIn
  const hasExpired = useAuthStore(state => state.hasExpired)

  function register() {
    signIn.clearMessage()
    router.navigate('/register')
  }

  return (
    <View style={styles.form}>
      <ErrorLine message={hasExpired ? t('errors.unauthorized') : null} />
      <DvPlainInput
        label={t('auth.email')}
        icon="email-outline"
        value={signIn.email}
        onChangeText={signIn.setEmail}
        editable={!busy}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
      />
      <DvPlainInput
        ref={passwordField}
        label={t('auth.password')}
        icon="lock-outline"
        value={signIn.password}
        onChangeText={signIn.setPassword}
        editable={!busy}
        secureTextEntry={!passwordShown}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={signIn.submit}
        trailing={
          <DvIconButton
            icon={passwordShown ? 'eye-off-outline' : 'eye-outline'}
            label={t('auth.togglePassword')}
            color={textTertiary}
            size={20}
            style={styles.eye}
            onPress={() => setPasswordShown(shown => !shown)}
          />
        }
      />
      <ErrorLine message={signIn.message} />
      <DvButton size="lg" fullWidth loading={busy} disabled={busy} onPress={signIn.submit}>
        {t('auth.login')}
      </DvButton>
      <HintLink hint={t('auth.noAccount')} link={t('auth.register')} disabled={busy} onPress={register} />
    </View>
  )
}

const styles = StyleSheet.create({
  form: {gap: tokens.spacing.base},
  eye: {marginEnd: -tokens.spacing.sm},
})
