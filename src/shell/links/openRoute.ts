import {create} from 'zustand'

/** The page that a link or a notification leads to, until the app can show it. */
export const useWaitingRouteStore = create<{route: string | null}>(() => ({route: null}))

/** Opens a page from outside the app's screens: at once, or as soon as they are there. */
export const openRoute = (route: string) => useWaitingRouteStore.setState({route})
