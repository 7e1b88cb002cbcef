import {Slot} from 'expo-router'
import {View} from 'react-native'
import {GestureHandlerRootView} from 'react-native-gesture-handler'
import {ConfirmSheetHost} from '@/design/ConfirmSheetHost'
import {GlobalSnackbar} from '@/design/GlobalSnackbar'
import {ThemeProvider} from '@/design/ThemeProvider'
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
