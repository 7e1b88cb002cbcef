import type {ReactNode} from 'react'
import {StatusBar} from 'expo-status-bar'
import {PaperProvider} from 'react-native-paper'
import {BehindSheets} from './BehindSheets'
import {DvIcon, type IconName} from './DvIcon'
import {pickPaperTheme} from './paperThemes'
import {useResolvedScheme} from './useColors'

interface PaperIcon {
  name: unknown
  size: number
  color?: string
}

// The control library's own icon names give way to ours.
const settings = {icon: ({name, size, color}: PaperIcon) => <DvIcon name={name as IconName} size={size} color={color} />}

/** Theme and portal of the control library, and a status bar that can be read on the page. */
export function ThemeProvider({children}: {children: ReactNode}) {
  const scheme = useResolvedScheme()
  return (
    <PaperProvider theme={pickPaperTheme(scheme)} settings={settings}>
      <StatusBar style={scheme === 'dark' ? 'light' : 'dark'} />
      <BehindSheets>{children}</BehindSheets>
    </PaperProvider>
  )
}
