import {PickList, type Pickable} from './PickList'
import {PickSheetFrame, type PickSheetPlace} from './PickSheetFrame'

interface PickSheetProps<Item> extends PickSheetPlace, Pickable<Item> {
  /** The key of the row that holds now, if any; left out where there is no such thing. */
  current?: string | null
  onPick: (item: Item) => void
  /** Gives the sheet a Clear button, which closes it too. */
  onClear?: () => void
  /** Hears a tap on a dimmed row, which is never picked. */
  onRefused?: (item: Item) => void
}

/** One of a list: a tap picks it and closes the sheet. */
export function PickSheet<Item>(props: PickSheetProps<Item>) {
  const {visible, onClose, title, maxHeight, current, onPick, onClear, onRefused, ...list} = props

  function pick(item: Item) {
    if (list.rowOf(item).dimmed) return onRefused?.(item)
    onPick(item)
    onClose()
  }

  function clear() {
    onClear?.()
    onClose()
  }

  const chosen = current === undefined ? undefined : current === null ? [] : [current]
  return (
    <PickSheetFrame visible={visible} onClose={onClose} title={title} maxHeight={maxHeight} onClear={onClear && clear}>
      <PickList {...list} chosen={chosen} onPick={pick} />
    </PickSheetFrame>
  )
}
