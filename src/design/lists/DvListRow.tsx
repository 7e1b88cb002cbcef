import {memo, useDeferredValue} from 'react'
import {View, type ListRenderItem, type ListRenderItemInfo} from 'react-native'
import {LIST_PERF_DEFAULTS} from './listPerfDefaults'

interface DvListRowProps extends ListRenderItemInfo<unknown> {
  renderItem: ListRenderItem<unknown>
  /** What else the rows depend on: when it changes they are drawn again. */
  extraData: unknown
  /** Of the rows that have been drawn, by their places. */
  heights: Map<number, number>
}

const USUAL_HEIGHT = 150

/**
 * While scrolling the list draws all its rows again for each few that it adds; this draws the new ones alone, and those
 * beyond the first screen in small steps, between which frames, taps and letters pass. Until then their room is kept.
 */
export const DvListRow = memo(function DvListRow({renderItem, heights, ...info}: DvListRowProps) {
  const {index} = info
  const isDue = useDeferredValue(true, index < LIST_PERF_DEFAULTS.initialNumToRender)
  if (!isDue) return <View style={{height: heights.get(index) ?? USUAL_HEIGHT}} />
  return <View onLayout={({nativeEvent}) => heights.set(index, nativeEvent.layout.height)}>{renderItem(info)}</View>
})
