import {StatusBar} from 'expo-status-bar'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {AppBootGate} from '@/design/root/AppBootGate'
import {DvButton} from '@/design/controls/DvButton'
import {goBack} from '@/design/pages/goBack'
import {tokens} from '@/design/theme/tokens'

/** The splash as at the start, for as long as one likes to look at it. */
export function BootPreviewScreen() {
  const {top} = useSafeAreaInsets()
  return (
    <View style={styles.page}>
      <StatusBar style="dark" />
      <AppBootGate />
      <View style={[styles.overlay, {paddingTop: top + tokens.spacing.sm}]}>
        <DvButton size="sm" onPress={goBack} style={styles.close}>
          关闭预览
        </DvButton>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#FFFFFF'},
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    paddingHorizontal: tokens.spacing.base,
    pointerEvents: 'box-none',
  },
  close: {borderRadius: tokens.radius.pill},
})
