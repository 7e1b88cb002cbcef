import {useRef, useState, type ReactElement, type ReactNode} from 'react'
import {FlatList, StyleSheet, useWindowDimensions} from 'react-native'
import {failureText} from '@/core/feedback/failureText'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {LIST_PERF_DEFAULTS} from '@/design/lists/listPerfDefaults'
import {tokens} from '@/design/theme/tokens'
import {PickNotice} from './PickNotice'
import {PickRow, type PickLook, type PickRowContent} from './PickRow'
import {PickSearchBox} from './PickSearchBox'

interface PickSearch<Item> {
  placeholder: string
  /** Asked only while something but blanks is typed; mostly `containsTyped` of some of the item's texts. */
  matches: (item: Item, typed: string) => boolean
  /** The search ends with the sheet. To let it last, keep what `onType` says and hand it back as `start`. */
  start?: string
  onType?: (typed: string) => void
}

/** What there is to pick from, and how it looks. */
export interface Pickable<Item> {
  items: readonly Item[]
  keyOf: (item: Item) => string
  rowOf: (item: Item) => PickRowContent
  look?: PickLook
  search?: PickSearch<Item>
  /** Above the others whatever is searched or loaded, such as a `PickRow` "All". */
  firstRows?: ReactNode
  loading?: boolean
  /** What brings the items. If it has failed, the list says so with Retry instead of `emptyText`. */
  source?: {error: Error | null; reload: () => unknown}
  /** Stands in the place of the rows, such as a spinner. */
  instead?: ReactElement | false | null
  /** When no row is left; null for no text. */
  emptyText?: string | null
  /** Known to fill the sheet, which then opens at its full height. */
  long?: boolean
}

interface PickListProps<Item> extends Pickable<Item> {
  /** The keys of the chosen rows; without it the rows are plain buttons. */
  chosen?: readonly string[]
  many?: boolean
  onPick: (item: Item) => void
}

const ROWS_OF_A_SHEET = 16

/** Rows to pick from, as the body of a sheet; of a long list only those near the eye are drawn. */
export function PickList<Item>(props: PickListProps<Item>) {
  const {items, keyOf, rowOf, look, search, firstRows, loading, source, instead, emptyText, long, chosen, many, onPick} = props
  const t = useT()
  const list = useRef<FlatList<Item>>(null)
  const [typed, setTyped] = useState(search?.start ?? '')
  // The list grows with its rows but never shrinks, or the search box would move away under the typing finger.
  const {height: window} = useWindowDimensions()
  const [height, setHeight] = useState(long ? window : 0)

  function type(text: string) {
    setTyped(text)
    search?.onType?.(text)
    list.current?.scrollToOffset({offset: 0, animated: false})
  }

  const found = search && typed.trim() ? items.filter(item => search.matches(item, typed)) : items
  const notice = loading ? t('common.loading') : emptyText === undefined ? t('common.noData') : emptyText
  const failure = !loading && source?.error && (
    <PickNotice text={failureText(source.error)} onRetry={retrying(source.reload)} />
  )
  return (
    <>
      {search && <PickSearchBox typed={typed} onType={type} placeholder={search.placeholder} />}
      <FlatList
        ref={list}
        {...LIST_PERF_DEFAULTS}
        initialNumToRender={ROWS_OF_A_SHEET}
        maxToRenderPerBatch={ROWS_OF_A_SHEET}
        keyboardShouldPersistTaps="handled"
        style={[styles.list, height > 0 && {height}]}
        onContentSizeChange={(_, rows) => setHeight(before => Math.max(before, Math.min(Math.ceil(rows), window)))}
        data={loading || instead ? [] : found}
        keyExtractor={keyOf}
        renderItem={({item}) => (
          <ItemRow item={item} rowOf={rowOf} onPick={onPick} chosen={chosen?.includes(keyOf(item))} many={many} look={look} />
        )}
        ListHeaderComponent={<>{firstRows}</>}
        ListEmptyComponent={instead || failure || (notice ? <PickNotice text={notice} /> : null)}
      />
    </>
  )
}

type ItemRowProps<Item> = Pick<PickListProps<Item>, 'rowOf' | 'onPick' | 'many' | 'look'> & {item: Item; chosen?: boolean}

/** A component of its own, so that a row which has not changed is not drawn again while the list scrolls. */
function ItemRow<Item>({item, rowOf, onPick, chosen, many, look}: ItemRowProps<Item>) {
  return <PickRow {...rowOf(item)} chosen={chosen} many={many} look={look} onPress={() => onPick(item)} />
}

// The rows reach from edge to edge of the sheet.
const styles = StyleSheet.create({list: {flexGrow: 0, flexShrink: 1, marginHorizontal: -tokens.spacing.base}})
