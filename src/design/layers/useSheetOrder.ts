import {create} from 'zustand'

/** `opened` counts the sheets so far: a toast that is showing moves above each new one. `open` are there now. */
export const useSheetOrder = create(() => ({opened: 0, open: 0}))

/** Returns what to call when the sheet closes. */
export function countOpenSheet() {
  useSheetOrder.setState(({opened, open}) => ({opened: opened + 1, open: open + 1}))
  return () => useSheetOrder.setState(({open}) => ({open: open - 1}))
}
