import {Slot} from 'expo-router'
import {View} from 'react-native'
import {ConfirmSheetHost} from '@/design/root/ConfirmSheetHost'
import {GlobalSnackbar} from '@/design/root/GlobalSnackbar'
import {ThemeProvider} from '@/design/theme/ThemeProvider'
import {rootDirection} from '@/platform/screen/direction'
import {useArabicFonts} from '@/platform/screen/fonts'
import {GestureRoot} from '@/platform/screen/GestureRoot'

const FILL = {flex: 1}

export function KitLayout() {
  if (!useArabicFonts()) return null
  return (
    <GestureRoot style={FILL}>
      <View {...rootDirection} style={FILL}>
        <ThemeProvider>
          <Slot />
          <GlobalSnackbar />
          <ConfirmSheetHost />
        </ThemeProvider>
      </View>
    </GestureRoot>
  )
}
