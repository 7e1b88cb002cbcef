import {createElement, isValidElement, useId, type ComponentType, type ReactElement, type Ref} from 'react'
import {
  FlatList,
  Platform,
  StyleSheet,
  View,
  type FlatListProps,
  type ListRenderItem,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import {DvListRow, RowContent, rowId, RowsContext} from './DvListRow'
import {LIST_PERF_DEFAULTS} from './listPerfDefaults'
import {usePullToRefresh} from './usePullToRefresh'

export interface DvListProps<T> {
  /** Everything of the list but its outer style and its refreshing, which are the kit's. */
  listProps: FlatListProps<T> & {ref?: Ref<FlatList<T>>}
  /** Of the box round each row, which then needs none of its own. */
  rowStyle?: StyleProp<ViewStyle>
  onRefresh?: () => void
  refreshing?: boolean
}

const IN_BROWSER = Platform.OS === 'web'

/** The virtualised list of every long page. */
export function DvList<T>({listProps, rowStyle, onRefresh, refreshing = false}: DvListProps<T>) {
  const {refreshControl, refreshButton} = usePullToRefresh({onRefresh, refreshing})
  const {data, renderItem, extraData} = listProps
  const listId = useId()
  return (
    <RowsContext value={{listId, rowStyle}}>
      <FlatList
        role={IN_BROWSER ? undefined : 'list'}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        CellRendererComponent={DvListRow}
        {...LIST_PERF_DEFAULTS}
        {...listProps}
        renderItem={
          renderItem &&
          (info => <RowContent {...info} renderItem={renderItem as ListRenderItem<unknown>} extraData={extraData} />)
        }
        ListHeaderComponent={
          <>
            {refreshButton}
            {elementOf(listProps.ListHeaderComponent)}
            {IN_BROWSER && <SpokenList listId={listId} count={data?.length ?? 0} />}
          </>
        }
        style={styles.list}
        refreshControl={refreshControl}
        onRefresh={undefined}
        refreshing={undefined}
      />
    </RowsContext>
  )
}

/** In a browser a list may hold only its items, and what scrolls also holds header and footer: this names the rows. */
function SpokenList({listId, count}: {listId: string; count: number}) {
  if (count === 0) return null
  return <View role="list" aria-owns={Array.from({length: count}, (_, index) => rowId(listId, index)).join(' ')} />
}

const elementOf = (piece: ComponentType | ReactElement | null | undefined) =>
  !piece || isValidElement(piece) ? piece : createElement(piece as ComponentType)

const styles = StyleSheet.create({list: {flex: 1}})
