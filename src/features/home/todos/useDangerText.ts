import {useColors, useResolvedScheme} from '@/design/theme/useColors'

/** The deep red of warning words can't be read on a dark card. */
export function useDangerText() {
  const {danger, dangerText} = useColors()
  return useResolvedScheme() === 'dark' ? danger : dangerText
}
