import {setOnAuthFailure} from '@/core/apiClient'
import {useAuthStore} from '@/core/authStore'
import {hydrateDeviceLang} from '@/core/language'
import {secureStorage} from '@/core/secureStorage'
import {isThemeMode, useThemeStore} from '@/core/themeStore'

async function restoreThemeMode() {
  const stored = await secureStorage.getThemeMode().catch(() => null)
  if (isThemeMode(stored)) useThemeStore.getState().setMode(stored)
}

/** Everything the app begins at its start, in this order; nothing here waits for anything else. */
export function startUp() {
  setOnAuthFailure(() => useAuthStore.getState().setLoggedOut())
  void hydrateDeviceLang()
  void restoreThemeMode()
  void useAuthStore.getState().hydrate()
}
