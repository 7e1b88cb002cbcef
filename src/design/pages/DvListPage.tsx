import type {ReactNode} from 'react'
import {DvList, type DvListProps} from '@/design/lists/DvList'
import {PageFrame, type PageProps} from './PageFrame'
import {usePageInsets} from './usePageInsets'

interface DvListPageProps<T> extends PageProps, Omit<DvListProps<T>, 'rowStyle'> {
  /** Stands above the list and does not scroll: search, tabs, chips. */
  fixedHeader?: ReactNode
}

export function DvListPage<T>({fixedHeader, listProps, onRefresh, refreshing, ...page}: DvListPageProps<T>) {
  const insets = usePageInsets(Boolean(page.bottomBar))
  const contentContainerStyle = [insets, listProps.contentContainerStyle]
  return (
    <PageFrame {...page}>
      {fixedHeader}
      <DvList listProps={{...listProps, contentContainerStyle}} onRefresh={onRefresh} refreshing={refreshing} />
    </PageFrame>
  )
}
