import {Children, createContext, isValidElement, memo, use, type ReactNode} from 'react'
import {
  View,
  type CellRendererProps,
  type ListRenderItem,
  type ListRenderItemInfo,
  type StyleProp,
  type ViewProps,
  type ViewStyle,
} from 'react-native'
import {shallow} from 'zustand/shallow'

/** What the rows of one list share. */
export const RowsContext = createContext<{listId: string; rowStyle?: StyleProp<ViewStyle>}>({listId: ''})

export const rowId = (listId: string, index: number) => `${listId}-${index}`

/** The one box round a row. While scrolling a browser's list draws all its rows again for each that it adds; these stay. */
export const DvListRow = memo(function DvListRow(props: CellRendererProps<unknown>) {
  const {index, style, onLayout, onFocusCapture, children} = props
  const {listId, rowStyle} = use(RowsContext)
  // The list keeps the row that has the focus; a view takes this handler, although its type doesn't say so.
  const handlers = {onLayout, onFocusCapture} as ViewProps
  return (
    <View role="listitem" id={rowId(listId, index)} style={[style, rowStyle]} {...handlers}>
      {children}
    </View>
  )
}, isSameRow)

function isSameRow(before: CellRendererProps<unknown>, now: CellRendererProps<unknown>) {
  const [old, next] = [Children.toArray(before.children), Children.toArray(now.children)]
  return before.index === now.index && old.length === next.length && old.every((piece, at) => isSame(piece, next[at]))
}

const isSame = (one: ReactNode, other: ReactNode) =>
  isValidElement(one) && isValidElement(other) && one.type === other.type && shallow(one.props, other.props)

interface RowContentProps extends ListRenderItemInfo<unknown> {
  renderItem: ListRenderItem<unknown>
  /** What else the rows depend on: when it changes they are drawn again. */
  extraData: unknown
}

/** Its properties are all that a row depends on, so they tell whether it has changed. */
export const RowContent = memo(function RowContent({renderItem, item, index, separators}: RowContentProps) {
  'use no memo' // The compiler would keep the row when only `extraData` changes.
  return renderItem({item, index, separators})
})
