import type {ReactNode} from 'react'
import {SafeAreaInsetsContext, useSafeAreaInsets} from 'react-native-safe-area-context'
import {ENV_BANNER_VISIBLE} from '@/design/root/EnvBanner'

/** The banner already stands clear of the status bar, so the screens below it need no room of their own there. */
export function BelowEnvBanner({children}: {children: ReactNode}) {
  const insets = useSafeAreaInsets()
  if (!ENV_BANNER_VISIBLE) return children
  return <SafeAreaInsetsContext.Provider value={{...insets, top: 0}}>{children}</SafeAreaInsetsContext.Provider>
}
