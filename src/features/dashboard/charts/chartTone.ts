import {processColor} from 'react-native'
import type {ThemeColors} from '@/design/theme/tokens'

export type ChartTone = 'info' | 'primary' | 'warning' | 'success' | 'danger' | 'neutral'

const COLOURED = ['info', 'primary', 'warning', 'success', 'danger'] as const

export const toneColor = (colors: ThemeColors, tone: ChartTone) =>
  colors[COLOURED.find(name => name === tone) ?? 'textSecondary']

/** Lines and slices are told apart by colour alone, and in every brand "info" is the primary colour once more. */
export const legendColor = (colors: ThemeColors, tone: ChartTone) =>
  tone === 'info' && colors.info === colors.primary ? colors.accent : toneColor(colors, tone)

/** Thin lines of colours nearer than this, as gold and amber are, look the same. */
const LEAST_DISTANCE = 100

function areAlike(one: string, other: string) {
  const [a, b] = [Number(processColor(one)), Number(processColor(other))]
  return Math.hypot(...[0, 8, 16].map(shift => ((a >> shift) & 255) - ((b >> shift) & 255))) < LEAST_DISTANCE
}

/** The brand's colour may lie close to any other: a line that would look like an earlier one takes a spare colour. */
export function lineColors(colors: ThemeColors, tones: readonly ChartTone[]) {
  const taken: string[] = []
  for (const tone of tones) {
    const own = legendColor(colors, tone === 'neutral' ? 'info' : tone)
    taken.push([own, colors.accent, colors.textSecondary].find(color => !taken.some(earlier => areAlike(earlier, color))) ?? own)
  }
  return taken
}
