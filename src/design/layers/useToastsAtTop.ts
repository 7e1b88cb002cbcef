import {useFocusEffect} from 'expo-router'
import {useCallback} from 'react'
import {create} from 'zustand'

/** How many screens ask for it: the next one may gain the focus before the last has lost it. */
export const useToastTopRequests = create(() => 0)

/** For a screen that is worked at its foot, as a chat: while it has the focus, toasts show below its header. */
export function useToastsAtTop() {
  useFocusEffect(
    // An effect of the focus runs again with each new function, so this one must stay the same.
    useCallback(() => {
      useToastTopRequests.setState(count => count + 1)
      return () => useToastTopRequests.setState(count => count - 1)
    }, []),
  )
}
