import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Stack} from 'expo-router'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {DvPageNav} from './DvPageNav'
import {goBack} from './goBack'
import {useColors} from '@/design/theme/useColors'

/** What every page template takes. */
export interface PageProps {
  title: string
  /** Default: one page back. */
  onBack?: () => void
  hideBack?: boolean
  navRight?: ReactNode
  /** Stays below the body and does not scroll; it keeps clear of the window's edge itself. */
  bottomBar?: ReactNode
  sheets?: ReactNode
}

const OWN_HEADER = {headerShown: false}

interface PageFrameProps extends PageProps {
  children: ReactNode
  /** Room kept free at the bottom for the keyboard. */
  keyboard?: number
}

export function PageFrame(props: PageFrameProps) {
  const {title, onBack = goBack, hideBack, navRight, bottomBar, sheets, children, keyboard = 0} = props
  const {bgPage} = useColors()
  const {top} = useSafeAreaInsets()
  return (
    <View style={[styles.page, {backgroundColor: bgPage, paddingTop: top, paddingBottom: keyboard}]}>
      <Stack.Screen options={OWN_HEADER} />
      <DvPageNav title={title} onBack={onBack} hideBack={hideBack} right={navRight} />
      {children}
      {bottomBar}
      {sheets}
    </View>
  )
}

const styles = StyleSheet.create({page: {flex: 1}})
