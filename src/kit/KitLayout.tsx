import {Slot} from 'expo-router'
import {View} from 'react-native'
import {GestureHandlerRootView} from 'react-native-gesture-handler'
import {ConfirmSheetHost} from '@/design/root/ConfirmSheetHost'
import {GlobalSnackbar} from '@/design/root/GlobalSnackbar'
import {ThemeProvider} from '@/design/theme/ThemeProvider'
import {rootDirection} from '@/platform/direction'
import {useArabicFonts} from '@/platform/fonts'

const FILL = {flex: 1}

export function KitLayout() {
  if (!useArabicFonts()) return null
  return (
    <GestureHandlerRootView style={FILL}>
      <View {...rootDirection} style={FILL}>
        <ThemeProvider>
          <Slot />
          <GlobalSnackbar />
          <ConfirmSheetHost />
        </ThemeProvider>
      </View>
    </GestureHandlerRootView>
  )
}
