import type {ReactNode} from 'react'
import {SafeAreaInsetsContext, useSafeAreaInsets} from 'react-native-safe-area-context'

/** The bar already stands clear of the window's lower edge, so the screens above it need no room of their own there. */
export function AboveTabBar({children}: {children: ReactNode}) {
  const insets = useSafeAreaInsets()
  return <SafeAreaInsetsContext.Provider value={{...insets, bottom: 0}}>{children}</SafeAreaInsetsContext.Provider>
}
