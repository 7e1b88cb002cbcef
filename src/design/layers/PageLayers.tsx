import {useIsFocused} from 'expo-router'
import {createContext, use, type ReactNode} from 'react'

const IsPageShown = createContext(true)

/**
 * Round every page. Its sheets and pictures lie over the whole app: when a link or a message brings another page, they
 * would hide that one. They go with their page, and are there again when it is.
 */
export function PageLayers({children}: {children: ReactNode}) {
  return <IsPageShown value={useIsFocused()}>{children}</IsPageShown>
}

/** True also for what stands outside the pages. */
export const useIsPageShown = () => use(IsPageShown)
