import {useEffect} from 'react'
import {useAIFloatingStore} from './useAIFloatingStore'

// One record's page can lie over another, or take its place.
let hidingPages = 0

function countPages(step: number) {
  hidingPages += step
  useAIFloatingStore.getState().setVisible(hidingPages === 0)
}

/** Keeps the floating assistant out of sight for as long as the page is there. */
export function useHiddenAssistant() {
  useEffect(() => {
    countPages(1)
    return () => countPages(-1)
  }, [])
}
