import {create} from 'zustand'

/** `opened` counts the sheets so far: a toast that is showing moves above each new one. `open` are there now, the topmost last. */
export const useSheetOrder = create<{opened: number; open: string[]}>(() => ({opened: 0, open: []}))

/** Returns what to call when the sheet closes. */
export function countOpenSheet(id: string) {
  useSheetOrder.setState(({opened, open}) => ({opened: opened + 1, open: [...open, id]}))
  return () => useSheetOrder.setState(({open}) => ({open: open.filter(other => other !== id)}))
}
