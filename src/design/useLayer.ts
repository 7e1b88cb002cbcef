import {useEffect, useLayoutEffect} from 'react'
import {Keyboard} from 'react-native'
import {useBackAction} from './useBackAction'
import {countOpenSheet} from './useSheetOrder'

/** For whatever lies over the whole app while it is open: toasts show above it, and the back key is its own. */
export function useLayer(open: boolean, onBack: () => void) {
  // Before the layer is drawn, so that a field in it may take the keyboard again.
  useLayoutEffect(() => Keyboard.dismiss(), [open])
  useEffect(() => (open ? countOpenSheet() : undefined), [open])
  useBackAction(open, onBack)
}
