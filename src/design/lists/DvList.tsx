import {createElement, isValidElement, useState, type ComponentType, type ReactElement} from 'react'
import {FlatList, StyleSheet, type FlatListProps, type ListRenderItem} from 'react-native'
import {DvListRow} from './DvListRow'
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
  const [heights] = useState(() => new Map<number, number>())
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      {...LIST_PERF_DEFAULTS}
      {...listProps}
      renderItem={
        renderItem &&
        (info => (
          <DvListRow
            {...info}
            renderItem={renderItem as ListRenderItem<unknown>}
            extraData={extraData}
            heights={heights}
          />
        ))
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

const elementOf = (piece: ComponentType | ReactElement | null | undefined) =>
  !piece || isValidElement(piece) ? piece : createElement(piece as ComponentType)

const styles = StyleSheet.create({list: {flex: 1}})
