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
  onPick: (item: Item) => void
  /** Instead of the caption "Loading". */
  whileLoading?: ReactElement
}

/** One of what the server finds for the typed text; a tap closes it. */
export function ServerPickSheet<Item>(props: ServerPickSheetProps<Item>) {
  const {visible, onClose, title, maxHeight, find, pauseMs, pauseFirst, placeholder, whileLoading, onPick, ...list} = props
  const {typed, onType, items, loading, error, reload} = useServerSearch({find, visible, pauseMs, pauseFirst})
  return (
    <PickSheetFrame visible={visible} onClose={onClose} title={title} maxHeight={maxHeight}>
      <PickSearchBox typed={typed} onType={onType} placeholder={placeholder} />
      <PickList
        {...list}
        long
        onPick={item => {
          onPick(item)
          onClose()
        }}
        items={error ? [] : items}
        loading={loading}
        source={{error, reload}}
        instead={loading && whileLoading}
      />
    </PickSheetFrame>
  )
}
