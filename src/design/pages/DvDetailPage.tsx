import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {PageFrame, type PageProps} from './PageFrame'
import {PageScroll} from './PageScroll'

interface DvDetailPageProps extends PageProps {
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
  return (
    <PageFrame {...page}>
      {fixedHeader}
      {loading || error ? (
        <View style={styles.centred}>{loading ? loadingContent : errorContent}</View>
      ) : (
        <PageScroll hasBottomBar={Boolean(page.bottomBar)} onRefresh={onRefresh} refreshing={refreshing}>
          {children}
        </PageScroll>
      )}
    </PageFrame>
  )
}

const styles = StyleSheet.create({centred: {flex: 1, justifyContent: 'center'}})
