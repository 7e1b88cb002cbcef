import {tokens} from '@/design/theme/tokens'

interface Room {
  window: number
  /** What the keyboard covers at the window's bottom; 0 while it is away. */
  keyboard: number
  topInset: number
}

/** The tallest a sheet may be; `wanted` is a height, or a share of the window such as "90%". */
export function sheetMaxHeight(wanted: string | number, {window, keyboard, topInset}: Room): number {
  const base = typeof wanted === 'number' ? wanted : window * share(wanted)
  if (keyboard <= 0) return base
  return Math.max(0, Math.min(base, window - keyboard - topInset - tokens.spacing.md))
}

function share(wanted: string): number {
  const percent = parseFloat(wanted.replace('%', ''))
  return Number.isFinite(percent) ? percent / 100 : 0.85
}
