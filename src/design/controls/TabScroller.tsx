import {useEffect, useRef, type ReactElement} from 'react'
import {ScrollView, View, type LayoutRectangle, type ScrollViewProps} from 'react-native'
import {isRunningRTL, turnsLeftAndRight} from '@/platform/screen/direction'

interface TabScrollerProps extends Omit<ScrollViewProps, 'children'> {
  tabs: ReactElement[]
  selected: number
}

/** A bar that scrolls sideways and brings the selected tab to its middle. */
export function TabScroller({tabs, selected, ...rest}: TabScrollerProps) {
  const bar = useRef<ScrollView>(null)
  const places = useRef<LayoutRectangle[]>([])
  const width = useRef({bar: 0, content: 0})
  const shown = useRef(-1)

  // Once for each choice, so that a changed count never moves the bar under the finger.
  const showSelected = () => {
    const place = places.current[selected]
    const {bar: visible, content} = width.current
    if (shown.current === selected || !place || !visible || !content) return
    const animated = shown.current >= 0
    shown.current = selected
    bar.current?.scrollTo({x: offsetOf(place, visible, content), animated})
  }
  useEffect(showSelected)

  return (
    <ScrollView
      ref={bar}
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({nativeEvent}) => {
        width.current.bar = nativeEvent.layout.width
        showSelected()
      }}
      onContentSizeChange={content => {
        width.current.content = content
        showSelected()
      }}
      {...rest}
    >
      {tabs.map((tab, index) => (
        <View
          key={tab.key}
          onLayout={({nativeEvent}) => {
            places.current[index] = nativeEvent.layout
            showSelected()
          }}
        >
          {tab}
        </View>
      ))}
    </ScrollView>
  )
}

function offsetOf({x, width}: LayoutRectangle, visible: number, content: number) {
  // A label longer than the bar is read from its beginning.
  const beside = Math.max(0, visible - width) / 2
  const wanted = isRunningRTL() ? x + width + beside - visible : x - beside
  const most = Math.max(0, content - visible)
  const offset = Math.min(Math.max(wanted, 0), most)
  // A browser counts from where reading starts, and backwards there.
  return isRunningRTL() && !turnsLeftAndRight ? offset - most : offset
}
