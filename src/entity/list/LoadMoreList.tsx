import {Fragment, type ReactElement} from 'react'
import {StyleSheet, View} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvEmpty} from '@/design/content/DvEmpty'
import type {IconName} from '@/design/content/DvIcon'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import type {PagedListTexts} from './PagedList'
import type {PagedListState} from './usePagedList'

interface LoadMoreListProps<Row> {
  list: PagedListState<Row>
  renderRow: (row: Row, index: number) => ReactElement
  texts: Omit<PagedListTexts, 'end' | 'retry'> & {more?: string}
  emptyIcon?: IconName
  failedIcon?: IconName
  skeleton?: ReactElement
  /** The rows touch, as those along a rail do. */
  joined?: boolean
}

/** The rows of `usePagedList` inside a page that scrolls itself: a button brings the next ones. */
export function LoadMoreList<Row extends {id: string}>(props: LoadMoreListProps<Row>) {
  const {list, renderRow, texts, emptyIcon = 'documents-outline', failedIcon = 'cloud-offline-outline', skeleton, joined} = props
  const t = useT()
  if (list.loading || list.refreshing) return skeleton ?? <Skeleton />
  if (list.error) {
    return (
      <DvEmpty
        icon={failedIcon}
        title={texts.failed}
        description={list.error}
        buttonText={t('common.retry')}
        onButtonPress={retrying(list.refresh)}
      />
    )
  }
  if (list.items.length === 0) return <DvEmpty icon={emptyIcon} title={texts.emptyTitle} description={texts.emptyBody} />
  return (
    <View style={!joined && styles.column}>
      {list.items.map((row, index) => (
        <Fragment key={row.id}>{renderRow(row, index)}</Fragment>
      ))}
      {list.hasMore && (
        <DvButton variant="text" loading={list.loadingMore} onPress={list.loadMore}>
          {texts.more ?? t('followupTimeline.loadMore')}
        </DvButton>
      )}
    </View>
  )
}

const Skeleton = () => (
  <View style={styles.column} aria-hidden>
    {[1, 2].map(key => (
      <DvCard key={key} style={styles.column}>
        <DvSkeleton width="60%" height={16} />
        <DvSkeleton width="40%" height={12} />
      </DvCard>
    ))}
  </View>
)

const styles = StyleSheet.create({column: {gap: tokens.spacing.sm}})
