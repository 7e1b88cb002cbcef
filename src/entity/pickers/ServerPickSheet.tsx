import type {ReactElement} from 'react'
import {PickList, type Pickable} from '@/design/picking/PickList'
import {PickSearchBox} from '@/design/picking/PickSearchBox'
import {PickSheetFrame, type PickSheetPlace} from '@/design/picking/PickSheetFrame'
import {useServerSearch, type ServerSearchOptions} from './useServerSearch'

interface ServerPickSheetProps<Item>
  extends PickSheetPlace,
    Pick<ServerSearchOptions<Item>, 'find' | 'pauseMs' | 'pauseFirst'>,
    Pick<Pickable<Item>, 'keyOf' | 'rowOf' | 'look' | 'emptyText'> {
  placeholder: string
  /** The sheet stays open until its owner closes it. */
  onPick: (item: Item) => void
  /** Instead of the caption "Loading". */
  whileLoading?: ReactElement
}

/** One of what the server finds for the typed text. */
export function ServerPickSheet<Item>(props: ServerPickSheetProps<Item>) {
  const {visible, onClose, title, maxHeight, find, pauseMs, pauseFirst, placeholder, whileLoading, ...list} = props
  const {typed, onType, items, loading, error, reload} = useServerSearch({find, visible, pauseMs, pauseFirst})
  return (
    <PickSheetFrame visible={visible} onClose={onClose} title={title} maxHeight={maxHeight}>
      <PickSearchBox typed={typed} onType={onType} placeholder={placeholder} />
      <PickList
        {...list}
        long
        items={error ? [] : items}
        loading={loading}
        source={{error, reload}}
        instead={loading && whileLoading}
      />
    </PickSheetFrame>
  )
}
