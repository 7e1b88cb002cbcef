import {useEffect, useId, useLayoutEffect} from 'react'
import {Keyboard, type HostInstance, type Text} from 'react-native'
import {useBackAction} from './useBackAction'
import {useJustShown} from '@/design/sheets/useJustShown'
import {useScreenReaderFocus} from './useScreenReaderFocus'
import {countOpenSheet, useSheetOrder} from './useSheetOrder'

/**
 * For whatever lies over the whole app while it is open: toasts show above it, and the back key is its own. Its view
 * takes `layer`, by which the second half of a double tap reaches neither what has just come nor what lay below it, and
 * a screen reader stays in the topmost. It begins with the text that takes `titleRef`.
 */
export function useLayer<Title extends HostInstance = Text>(open: boolean, onBack: () => void) {
  const id = useId()
  // Before the layer is drawn, so that a field in it may take the keyboard again.
  useLayoutEffect(() => Keyboard.dismiss(), [open])
  useEffect(() => (open ? countOpenSheet(id) : undefined), [open, id])
  useBackAction(open, onBack)
  const justShown = useJustShown(open)
  const onTop = useSheetOrder(layers => layers.open.at(-1) === id)
  const titleRef = useScreenReaderFocus<Title>(onTop)
  const layer = {
    pointerEvents: justShown ? 'box-only' : open ? 'auto' : 'none',
    importantForAccessibility: onTop ? 'auto' : 'no-hide-descendants',
  } as const
  return {layer, titleRef}
}
