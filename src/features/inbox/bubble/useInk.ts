import {themedStyles} from '@/design/theme/themedStyles'

const useInbound = themedStyles(colors => ({full: {color: colors.textPrimary}, dim: {color: colors.textSecondary}}))
const useOutbound = themedStyles(colors => ({
  full: {color: colors.primaryText},
  dim: {color: colors.primaryText, opacity: 0.75},
}))

/** The styles of what is written in a bubble, by the bubble's side. */
export function useInk(outbound: boolean) {
  const [ofInbound, ofOutbound] = [useInbound(), useOutbound()]
  return outbound ? ofOutbound : ofInbound
}
