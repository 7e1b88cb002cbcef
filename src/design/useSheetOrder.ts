import {create} from 'zustand'

/** Counts the sheets opened so far: a toast that is showing moves above each new one. */
export const useSheetOrder = create(() => ({opened: 0}))

export const countOpenedSheet = () => useSheetOrder.setState(({opened}) => ({opened: opened + 1}))
