import {useRef} from 'react'
import {Keyboard, type ScrollView, type View} from 'react-native'

const ROOM_ABOVE = 12

/** Phone and browser both have this; the types lack it. */
type WithContent = ScrollView & {getInnerViewRef: () => View | null}

/**
 * Brings the first field in error into view: `scrollRef` goes to `SaveSheet` or `DvFormPage`, and
 * `ref={registerField(key)}` to the view round each field. A field is measured when it is needed, as a browser doesn't
 * tell of one that has only moved.
 */
export function useScrollToError() {
  const scrollRef = useRef<ScrollView>(null)
  const views = useRef(new Map<string, View | null>())

  const registerField = (key: string) => (view: View | null) => void views.current.set(key, view)

  function scrollToView(view: View, roomAbove = ROOM_ABOVE) {
    Keyboard.dismiss()
    requestAnimationFrame(() => {
      const scroller = scrollRef.current as WithContent | null
      const content = scroller?.getInnerViewRef()
      if (!scroller || !content) return
      view.measureLayout(content, (_, y) => scroller.scrollTo({y: Math.max(0, y - roomAbove), animated: true}))
    })
  }

  function scrollToFirstError(keysInOrder: readonly string[], keysInError: readonly string[]) {
    const first = keysInOrder.find(key => keysInError.includes(key))
    const view = first === undefined ? null : views.current.get(first)
    if (view) scrollToView(view)
  }

  return {scrollRef, registerField, scrollToFirstError, scrollToView}
}
