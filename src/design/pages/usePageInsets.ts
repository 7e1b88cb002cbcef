import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {tokens} from '@/design/theme/tokens'

/** Space round what scrolls on a page; without a bottom bar its end keeps clear of the window's edge. */
export function usePageInsets(hasBottomBar: boolean) {
  const {bottom} = useSafeAreaInsets()
  return {padding: tokens.spacing.base, paddingBottom: tokens.spacing.base + (hasBottomBar ? 0 : bottom)}
}
