import {Redirect} from 'expo-router'
import {maybeCompleteAuthSession} from 'expo-web-browser'
import {Image, ScrollView, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {useAuthStore} from '@/core/authStore'
import {useT} from '@/core/useT'
import {DvText} from '@/design/DvText'
import {tokens} from '@/design/tokens'
import {useKeyboardHeight} from '@/design/useKeyboardHeight'
import {LanguageMenu} from './LanguageMenu'
import {SignInForm} from './SignInForm'
import {useSignIn} from './useSignIn'
import {WorkspacePicker} from './WorkspacePicker'

// Closes a sign-in window that a browser left open; does nothing otherwise.
maybeCompleteAuthSession()

export function LoginScreen() {
  const isAuthenticated = useAuthStore(state => state.isAuthenticated)
  return isAuthenticated ? <Redirect href="/(tabs)/home" /> : <SignInPage />
}

function SignInPage() {
  const t = useT()
  const signIn = useSignIn()
  const insets = useSafeAreaInsets()
  const keyboard = useKeyboardHeight()
  return (
    <ScrollView
      style={{marginBottom: keyboard}}
      contentContainerStyle={[styles.page, {paddingTop: insets.top, paddingBottom: insets.bottom}]}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    >
      <LanguageMenu />
      <View style={styles.column}>
        <View style={styles.brand}>
          <Image aria-hidden source={require('../../../assets/dovrane-logo.png')} style={styles.logo} />
          <DvText role="heading" variant="title" weight="bold" style={styles.centred}>
            {t('common.appName')}
          </DvText>
          {signIn.tenants && (
            <DvText variant="caption" color="secondary" style={styles.centred}>
              {t('auth.selectTenant')}
            </DvText>
          )}
        </View>
        {signIn.tenants ? (
          <WorkspacePicker signIn={signIn} tenants={signIn.tenants} />
        ) : (
          <SignInForm signIn={signIn} />
        )}
      </View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: {flexGrow: 1},
  column: {
    width: '100%',
    maxWidth: 440,
    alignSelf: 'center',
    paddingHorizontal: tokens.spacing.xl,
    paddingBottom: tokens.spacing['2xl'],
  },
  brand: {alignItems: 'center', gap: tokens.spacing.sm, marginVertical: tokens.spacing['2xl']},
  logo: {width: 64, height: 64, borderRadius: tokens.radius.xl, marginBottom: tokens.spacing.sm},
  centred: {textAlign: 'center'},
})
