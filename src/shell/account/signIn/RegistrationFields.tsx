import {useState} from 'react'
import {StyleSheet, View} from 'react-native'

import type {TextKey} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvInput, type DvInputProps} from '@/design/inputs/DvInput'
import {inLatinDigits} from '@/design/inputs/readNumber'
import {tokens} from '@/design/theme/tokens'
import {useFieldChain} from '@/design/inputs/useFieldChain'
import {isRunningRTL} from '@/platform/screen/direction'
import type {RegistrationField} from './checkRegistration'
import type {RegistrationForm} from './useRegistration'

const FIELDS: readonly RegistrationField[] = ['tenantName', 'name', 'email', 'code', 'password']

/** Also of a text pasted with spaces or dashes; the field's own limit would cut it before that. */
const digitsOf = (text: string) => inLatinDigits(text).replace(/\D/g, '').slice(0, 6)

export function RegistrationFields({form}: {form: RegistrationForm}) {
  const t = useT()
  const [passwordShown, setPasswordShown] = useState(false)
  const chain = useFieldChain(FIELDS, form.submit)

  const field = (name: RegistrationField, label: TextKey): DvInputProps => {
    const error = form.errors[name]
    return {
      label: t(label),
      value: form.entries[name],
      onChangeText: text => form.enter(name, text),
      editable: !form.submitting,
      errorText: error && t(error),
      ...chain(name),
    }
  }

  return (
    <>
      <DvInput {...field('tenantName', 'auth.signup.tenantName')} autoCapitalize="words" autoComplete="organization" />
      <DvInput {...field('name', 'auth.signup.name')} autoComplete="name" />
      <DvInput
        {...field('email', 'auth.email')}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
      />
      <View style={styles.codeRow}>
        <View style={styles.code}>
          <DvInput
            {...field('code', 'auth.signup.verifyCode')}
            onChangeText={text => form.enter('code', digitsOf(text))}
            keyboardType="number-pad"
            autoComplete="one-time-code"
          />
        </View>
        <DvButton
          variant="outlined"
          loading={form.sendingCode}
          disabled={!form.canSendCode}
          onPress={form.sendCode}
          style={styles.send}
        >
          {form.seconds > 0 ? t('auth.signup.resendCode', {seconds: form.seconds}) : t('auth.signup.sendCode')}
        </DvButton>
      </View>
      <DvInput
        {...field('password', 'auth.password')}
        secureTextEntry={!passwordShown}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="new-password"
        helperText={t('auth.signup.passwordPolicy')}
        endButton={{
          icon: passwordShown ? 'eye-off-outline' : 'eye-outline',
          label: t('auth.togglePassword'),
          onPress: () => setPasswordShown(shown => !shown),
        }}
      />
    </>
  )
}

const styles = StyleSheet.create({
  codeRow: {flexDirection: 'row', alignItems: 'flex-start', gap: tokens.spacing.md},
  code: {flex: 1},
  // Level with the field's frame: its label stands on the frame's upper edge, in Arabic above it.
  send: {marginTop: isRunningRTL() ? 24 : 6},
})
