import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {tokens} from '@/design/theme/tokens'
import {useKeyboardHeight} from '@/design/layers/useKeyboardHeight'

interface SignedOutPageProps {
  /** Stands over the whole width. */
  top: ReactNode
  children: ReactNode
}

/** The page of people who are not signed in: one column that scrolls above the keyboard. */
export function SignedOutPage({top, children}: SignedOutPageProps) {
  const insets = useSafeAreaInsets()
  const keyboard = useKeyboardHeight()
  return (
    <ScrollView
      style={{marginBottom: keyboard}}
      contentContainerStyle={[styles.page, {paddingTop: insets.top, paddingBottom: insets.bottom}]}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
    >
      {top}
      <View style={styles.column}>{children}</View>
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: {flexGrow: 1},
  column: {
    width: '100%',
    maxWidth: 440,
    alignSelf: 'center',
    paddingHorizontal: tokens.spacing.xl,
    paddingBottom: tokens.spacing['2xl'],
  },
})
