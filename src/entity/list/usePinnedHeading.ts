import {useState} from 'react'
import type {ViewToken} from 'react-native'
import {useRowHandler} from '@/design/lists/useRowHandler'

// The last sliver of the group before doesn't count.
const viewabilityConfig = {itemVisiblePercentThreshold: 15}

/**
 * Tells the place of the heading to lay over a list's top edge, null while the list is at its start. The list's own
 * `stickyHeaderIndices` puts each heading into a box, where it is measured at offset 0: jumps to it would go astray.
 */
export function usePinnedHeading(headingIndices: readonly number[]) {
  const [pinned, setPinned] = useState<number | null>(null)
  const onViewableItemsChanged = useRowHandler(({viewableItems}: {viewableItems: ViewToken[]}) => {
    const top = viewableItems[0]?.index
    if (typeof top === 'number') setPinned(top === 0 ? null : (headingIndices.filter(at => at <= top).pop() ?? null))
  })
  return {pinned, listProps: {viewabilityConfig, onViewableItemsChanged}}
}
