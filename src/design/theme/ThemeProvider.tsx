import {useEffect, type ReactNode} from 'react'
import {NavigationBar} from 'expo-navigation-bar'
import {StatusBar} from 'expo-status-bar'
import {PaperProvider} from 'react-native-paper'
import {BehindSheets} from '@/design/layers/BehindSheets'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {followMotionSetting} from './animate'
import {pickPaperTheme} from './paperThemes'
import {useResolvedScheme} from './useColors'

interface PaperIcon {
  name: unknown
  size: number
  color?: string
}

// The control library's own icon names give way to ours.
const settings = {icon: ({name, size, color}: PaperIcon) => <DvIcon name={name as IconName} size={size} color={color} />}

/** Theme and portal of the control library, and system bars that can be read on the page. */
export function ThemeProvider({children}: {children: ReactNode}) {
  const scheme = useResolvedScheme()
  useEffect(() => followMotionSetting(), [])
  const letters = scheme === 'dark' ? 'light' : 'dark'
  return (
    <PaperProvider theme={pickPaperTheme(scheme)} settings={settings}>
      <StatusBar style={letters} />
      <NavigationBar style={letters} />
      <BehindSheets>{children}</BehindSheets>
    </PaperProvider>
  )
}
