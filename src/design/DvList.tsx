import {createElement, isValidElement, memo, type ComponentType, type ReactElement} from 'react'
import {FlatList, StyleSheet, type FlatListProps, type ListRenderItem, type ListRenderItemInfo} from 'react-native'
import {LIST_PERF_DEFAULTS} from './listPerfDefaults'
import {usePullToRefresh} from './usePullToRefresh'

export interface DvListProps<T> {
  /** Everything of the list but its outer style and its refreshing, which are the kit's. */
  listProps: FlatListProps<T>
  onRefresh?: () => void
  refreshing?: boolean
}

/** The virtualised list of every long page. */
export function DvList<T>({listProps, onRefresh, refreshing = false}: DvListProps<T>) {
  const {refreshControl, refreshButton} = usePullToRefresh({onRefresh, refreshing})
  const {renderItem, extraData} = listProps
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      {...LIST_PERF_DEFAULTS}
      {...listProps}
      renderItem={
        renderItem &&
        (info => <Row {...info} renderItem={renderItem as ListRenderItem<unknown>} extraData={extraData} />)
      }
      ListHeaderComponent={
        <>
          {refreshButton}
          {elementOf(listProps.ListHeaderComponent)}
        </>
      }
      style={styles.list}
      refreshControl={refreshControl}
      onRefresh={undefined}
      refreshing={undefined}
    />
  )
}

interface RowProps extends ListRenderItemInfo<unknown> {
  renderItem: ListRenderItem<unknown>
  /** What else the rows depend on: when it changes they are drawn again. */
  extraData: unknown
}

// While scrolling the list draws all its rows again for each few that it adds; this draws the new ones alone.
const Row = memo(({renderItem, ...info}: RowProps) => renderItem(info))
Row.displayName = 'Row'

const elementOf = (piece: ComponentType | ReactElement | null | undefined) =>
  !piece || isValidElement(piece) ? piece : createElement(piece as ComponentType)

const styles = StyleSheet.create({list: {flex: 1}})
