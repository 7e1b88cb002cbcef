import {useEffect, useLayoutEffect} from 'react'
import {Keyboard} from 'react-native'
import {useBackAction} from './useBackAction'
import {useJustShown} from '@/design/sheets/useJustShown'
import {countOpenSheet} from './useSheetOrder'

/**
 * For whatever lies over the whole app while it is open: toasts show above it, and the back key is its own. Returns
 * its `pointerEvents`: the second half of a double tap reaches neither what has just come nor what lay below it.
 */
export function useLayer(open: boolean, onBack: () => void) {
  // Before the layer is drawn, so that a field in it may take the keyboard again.
  useLayoutEffect(() => Keyboard.dismiss(), [open])
  useEffect(() => (open ? countOpenSheet() : undefined), [open])
  useBackAction(open, onBack)
  const justShown = useJustShown(open)
  return justShown ? 'box-only' : open ? 'auto' : 'none'
}
