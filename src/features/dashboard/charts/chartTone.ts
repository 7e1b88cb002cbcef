import type {ThemeColors} from '@/design/theme/tokens'

export type ChartTone = 'info' | 'primary' | 'warning' | 'success' | 'danger' | 'neutral'

const COLOURED = ['info', 'primary', 'warning', 'success', 'danger'] as const

export const toneColor = (colors: ThemeColors, tone: ChartTone) =>
  colors[COLOURED.find(name => name === tone) ?? 'textSecondary']

/** Lines and slices are told apart by colour alone, and in every brand "info" is the primary colour once more. */
export const legendColor = (colors: ThemeColors, tone: ChartTone) =>
  tone === 'info' && colors.info === colors.primary ? colors.accent : toneColor(colors, tone)
