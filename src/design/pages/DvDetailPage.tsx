import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {PageFrame, type PageProps} from './PageFrame'
import {tokens} from '@/design/theme/tokens'
import {usePageInsets} from './usePageInsets'
import {usePullToRefresh} from '@/design/lists/usePullToRefresh'

export interface DvDetailPageProps extends PageProps {
  fixedHeader?: ReactNode
  loading?: boolean
  loadingContent?: ReactNode
  /** Anything that is true, such as the error itself. */
  error?: unknown
  errorContent?: ReactNode
  children?: ReactNode
  onRefresh?: () => void
  refreshing?: boolean
}

export function DvDetailPage(props: DvDetailPageProps) {
  const {fixedHeader, loading, loadingContent, error, errorContent, children, onRefresh, refreshing, ...page} = props
  const insets = usePageInsets(Boolean(page.bottomBar))
  const {refreshControl, refreshButton} = usePullToRefresh({onRefresh, refreshing: refreshing ?? false})
  return (
    <PageFrame {...page}>
      {fixedHeader}
      {loading || error ? (
        <View style={styles.centred}>{loading ? loadingContent : errorContent}</View>
      ) : (
        <ScrollView
          style={styles.scroll}
          contentContainerStyle={[insets, styles.content]}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          refreshControl={refreshControl}
        >
          {refreshButton}
          {children}
        </ScrollView>
      )}
    </PageFrame>
  )
}

const styles = StyleSheet.create({
  centred: {flex: 1, justifyContent: 'center'},
  scroll: {flex: 1},
  content: {gap: tokens.spacing.md},
})
