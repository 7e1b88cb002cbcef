import {setOnAuthFailure} from '@/core/http/apiClient'
import {useAuthStore} from '@/core/identity/authStore'
import {hydrateDeviceLang} from '@/core/language/language'
import {secureStorage} from '@/core/device/secureStorage'
import {useThemeStore, type ThemeMode} from '@/core/device/themeStore'
import {makeUpForLanguage} from '@/shell/account/settings/keepLanguage'
import {checkAppUpdate} from '@/shell/updates/checkAppUpdate'
import {checkOtaUpdate} from '@/shell/updates/checkOtaUpdate'

const THEME_MODES: ThemeMode[] = ['light', 'dark', 'system']

async function restoreThemeMode() {
  const stored = await secureStorage.getThemeMode().catch(() => null)
  const mode = THEME_MODES.find(known => known === stored)
  if (mode) useThemeStore.getState().setMode(mode)
}

/** Everything the app begins at its start, in this order; nothing here waits for anything else. */
export function startUp() {
  setOnAuthFailure(hadSignIn => useAuthStore.getState().setLoggedOut(hadSignIn))
  void hydrateDeviceLang()
  void restoreThemeMode()
  void useAuthStore.getState().hydrate().then(makeUpForLanguage)
  void checkAppUpdate()
  void checkOtaUpdate()
}
