import type {ReactElement} from 'react'
import {ActivityIndicator, Platform, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvEmpty} from '@/design/content/DvEmpty'
import type {IconName} from '@/design/content/DvIcon'
import {DvList, type DvListProps} from '@/design/lists/DvList'
import {DvText} from '@/design/content/DvText'
import {STACKED} from '@/design/theme/stacked'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {usePageInsets} from '@/design/pages/usePageInsets'
import {ListSkeleton} from './ListSkeleton'
import type {PagedListState} from './usePagedList'

export interface PagedListTexts {
  /** Title of the page that stands in for the list when it could not be loaded; the reason stands below. */
  failed: string
  emptyTitle: string
  emptyBody?: string
  /** Below the last row. */
  end?: string
  /** Of a button that asks again for a first page that failed. */
  retry?: string
}

export interface PagedListProps<Row> {
  list: PagedListState<Row>
  /** Draws a row from its record and its place alone. */
  renderRow: (row: Row, index: number) => ReactElement
  texts: PagedListTexts
  emptyIcon?: IconName
  /** How many grey cards stand for the first page. */
  skeletons?: number
  /** Stands for the first page in place of those cards. */
  skeleton?: ReactElement
  /** Scrolls with the rows, and stays as it is when the query changes: an input in it keeps its focus. */
  header?: ReactElement
  rowStyle?: StyleProp<ViewStyle>
  /** What else the list needs: its `ref`, who hears it scroll. */
  listProps?: Partial<DvListProps<Row>['listProps']>
}

/** The rows of `usePagedList` with all that can stand in their place; it fills the room below a page's header. */
export function PagedList<Row extends KnownRow>(props: PagedListProps<Row>) {
  const {list, renderRow, texts, emptyIcon, skeletons, skeleton, header, rowStyle = styles.row, listProps} = props
  const insets = usePageInsets(false)
  const isFirstPageComing = list.loading || list.refreshing
  return (
    <DvList
      // Other rows begin at their top, where whoever uses a header already is.
      key={header ? undefined : list.shownQuery}
      onRefresh={list.refresh}
      refreshing={list.refreshing}
      rowStyle={rowStyle}
      listProps={{
        data: list.items,
        keyExtractor,
        renderItem: ({item, index}) => renderRow(item, index),
        ...(header && {ListHeaderComponent: header, ...KEEPS_FOCUS}),
        ListEmptyComponent: isFirstPageComing ? (
          (skeleton ?? <ListSkeleton count={skeletons} />)
        ) : (
          <NoRows error={list.error} texts={texts} emptyIcon={emptyIcon} onRetry={list.refresh} />
        ),
        ListFooterComponent: <Footer list={list} end={texts.end} />,
        onEndReached: list.loadMore,
        onEndReachedThreshold: 0.3,
        ...listProps,
        contentContainerStyle: [insets, list.items.length > 0 ? STACKED : styles.grow, listProps?.contentContainerStyle],
      }}
    />
  )
}

// A browser takes every scrolling for a drag, also that of a list which has become shorter.
const KEEPS_FOCUS = Platform.OS === 'web' ? ({keyboardDismissMode: 'none'} as const) : null

/** A record, or a row of `groupRows`. */
type KnownRow = {id: string} | {key: string}

const keyExtractor = (row: KnownRow) => ('id' in row ? row.id : row.key)

interface NoRowsProps {
  error: string | null
  texts: PagedListTexts
  emptyIcon?: IconName
  onRetry: () => void
}

function NoRows({error, texts, emptyIcon = 'folder-open-outline', onRetry}: NoRowsProps) {
  return (
    <View style={[styles.centred, error !== null && styles.aboveToast]}>
      {error ? (
        <DvEmpty
          icon="cloud-offline-outline"
          title={texts.failed}
          description={error}
          buttonText={texts.retry}
          onButtonPress={retrying(onRetry)}
        />
      ) : (
        <DvEmpty icon={emptyIcon} title={texts.emptyTitle} description={texts.emptyBody} />
      )}
    </View>
  )
}

/** Says what comes after the last row: more, nothing, or a page that could not be loaded. */
function Footer({list, end}: {list: PagedListState<unknown>; end?: string}) {
  const t = useT()
  const {primary} = useColors()
  if (list.items.length === 0) return null
  if (list.hasMore) {
    // At its end the list asks once, and again only when its height changes: after a refresh, by this going away.
    const isBusy = list.loadingMore || list.refreshing || list.loading
    // After a failure its room stays, or the list would ask again at once, and without end.
    if (!isBusy && !list.moreFailed) return null
    return <ActivityIndicator animating={isBusy} aria-hidden={!isBusy} color={primary} style={styles.footer} />
  }
  if (!list.error) {
    if (!end) return null
    return (
      <DvText variant="caption" color="tertiary" style={[styles.footer, styles.end]}>
        {end}
      </DvText>
    )
  }
  return (
    <View style={[styles.footer, styles.failed]}>
      <DvText variant="caption" color="secondary">
        {t('common.loadFailed')}
      </DvText>
      <DvButton variant="text" size="sm" onPress={list.retryMore}>
        {t('common.retry')}
      </DvButton>
    </View>
  )
}

const styles = StyleSheet.create({
  grow: {flexGrow: 1},
  row: {paddingBottom: tokens.spacing.md},
  centred: {flex: 1, justifyContent: 'center'},
  // On a small phone the failure's toast would lie on the button.
  aboveToast: {paddingBottom: 80},
  footer: {marginVertical: tokens.spacing.sm},
  end: {textAlign: 'center'},
  failed: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: tokens.spacing.xs},
})
