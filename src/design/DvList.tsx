import {createElement, isValidElement, type ComponentType, type ReactElement} from 'react'
import {FlatList, StyleSheet, type FlatListProps} from 'react-native'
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
  return (
    <FlatList
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      {...LIST_PERF_DEFAULTS}
      {...listProps}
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
