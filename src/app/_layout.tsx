import '@/platform/prepare'
import {rootDirection, rootDirectionStyle} from '@/platform/screen/direction'
import {StatusBar} from 'expo-status-bar'
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {initCrashReporter, withCrashReports} from '@/core/feedback/crashReporter'
import {i18n} from '@/core/language/i18n'
import {syncLayoutDirection} from '@/core/language/language'
import {AppBootGate} from '@/design/root/AppBootGate'
import {ConfirmSheetHost} from '@/design/root/ConfirmSheetHost'
import {EnvBanner} from '@/design/root/EnvBanner'
import {GlobalSnackbar} from '@/design/root/GlobalSnackbar'
import {ThemeProvider} from '@/design/theme/ThemeProvider'
import {VoiceRecorderFloatingButton} from '@/features/voice/pill/VoiceRecorderFloatingButton'
import {VoiceRecorderProvider} from '@/features/voice/recorder/VoiceRecorderProvider'
import {useArabicFonts} from '@/platform/screen/fonts'
import {GestureRoot} from '@/platform/screen/GestureRoot'
import {useRestartOffer} from '@/shell/account/signIn/useRestartOffer'
import {useDeepLinkHandler} from '@/shell/links/useDeepLinkHandler'
import {WaitingRoute} from '@/shell/links/WaitingRoute'
import {BelowEnvBanner} from '@/shell/navigation/BelowEnvBanner'
import {RootStack} from '@/shell/navigation/RootStack'
import {startUp} from '@/shell/navigation/startUp'
import {useNotificationTapHandler} from '@/shell/pushes/useNotificationTapHandler'
import {usePushRegistration} from '@/shell/pushes/usePushRegistration'
import {OtaUpdateSheet} from '@/shell/updates/OtaUpdateSheet'
import {UpdateModal} from '@/shell/updates/UpdateModal'
import {useOtaRecheck} from '@/shell/updates/useOtaRecheck'

initCrashReporter()
// Before the first drawing: where the storage answers at once, no splash comes between.
startUp()

function RootLayout() {
  const isLoading = useAuthStore(state => state.isLoading)
  const fontsReady = useArabicFonts()
  const isBooting = isLoading || !fontsReady

  useEffect(() => {
    // Before that an Arabic speaker's English phone would ask for left to right, and a start cut short would keep it.
    if (!isLoading) syncLayoutDirection(i18n.language)
  }, [isLoading])
  useOtaRecheck()
  useNotificationTapHandler()
  const mayRestart = useRestartOffer()
  // A link that was followed before the restart would be lost with it.
  useDeepLinkHandler(!isBooting && !mayRestart)
  usePushRegistration()

  if (isBooting) {
    return (
      <GestureRoot style={styles.fill}>
        <StatusBar style="dark" />
        <AppBootGate />
      </GestureRoot>
    )
  }
  return (
    <GestureRoot style={styles.fill}>
      <View {...rootDirection} style={[styles.fill, rootDirectionStyle]}>
        <ThemeProvider>
          <EnvBanner />
          <BelowEnvBanner>
            <VoiceRecorderProvider>
              <RootStack />
              <VoiceRecorderFloatingButton />
            </VoiceRecorderProvider>
          </BelowEnvBanner>
          <WaitingRoute />
          <GlobalSnackbar />
          <ConfirmSheetHost />
          <UpdateModal />
          <OtaUpdateSheet />
        </ThemeProvider>
      </View>
    </GestureRoot>
  )
}

export default withCrashReports(RootLayout)

const styles = StyleSheet.create({fill: {flex: 1}})
