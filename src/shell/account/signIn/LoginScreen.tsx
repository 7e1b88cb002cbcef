import {Redirect} from 'expo-router'
import {maybeCompleteAuthSession} from 'expo-web-browser'
import {Image, StyleSheet, View} from 'react-native'

import {useAuthStore} from '@/core/identity/authStore'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {LanguageMenu} from './LanguageMenu'
import {SignedOutPage} from './SignedOutPage'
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
  return (
    <SignedOutPage top={<LanguageMenu />}>
      <View style={styles.brand}>
        <Image aria-hidden source={require('../../../../assets/dovrane-logo.png')} style={styles.logo} />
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
    </SignedOutPage>
  )
}

const styles = StyleSheet.create({
  brand: {alignItems: 'center', gap: tokens.spacing.sm, marginVertical: tokens.spacing['2xl']},
  logo: {width: 64, height: 64, borderRadius: tokens.radius.xl, marginBottom: tokens.spacing.sm},
  centred: {textAlign: 'center'},
})
