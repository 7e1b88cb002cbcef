import type {ReactNode} from 'react'
import {ScrollView, StyleSheet} from 'react-native'
import {usePullToRefresh} from '@/design/lists/usePullToRefresh'
import {tokens} from '@/design/theme/tokens'
import {usePageInsets} from './usePageInsets'

interface PageScrollProps {
  hasBottomBar?: boolean
  onRefresh?: () => void
  refreshing?: boolean
  /** For a page with a refresh button of its own: the browser gets no second one. */
  pullOnly?: boolean
  children?: ReactNode
}

/** The sections of a page, one below the other inside its margins. */
export function PageScroll({hasBottomBar = false, onRefresh, refreshing = false, pullOnly = false, children}: PageScrollProps) {
  const insets = usePageInsets(hasBottomBar)
  const {refreshControl, refreshButton} = usePullToRefresh({onRefresh, refreshing})
  return (
    <ScrollView
      style={styles.scroll}
      contentContainerStyle={[insets, styles.content]}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      refreshControl={refreshControl}
    >
      {!pullOnly && refreshButton}
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({scroll: {flex: 1}, content: {gap: tokens.spacing.md}})
