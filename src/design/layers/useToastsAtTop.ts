import {useFocusEffect} from 'expo-router'
import {create} from 'zustand'

/** How many screens ask for it: the next one may gain the focus before the last has lost it. */
export const useToastTopRequests = create(() => 0)

/** An effect: until it is cleaned up, toasts show below the header. */
export function holdToastsAtTop() {
  useToastTopRequests.setState(count => count + 1)
  return () => useToastTopRequests.setState(count => count - 1)
}

/** For a screen that is worked at its foot, as a chat: while it has the focus, toasts show below its header. */
export function useToastsAtTop() {
  useFocusEffect(holdToastsAtTop)
}
