import {isFigure} from '@/features/dashboard/dashboardFormat'

export interface PieSlice {
  key: string
  label: string
  value: number
}

/** Largest first, with its share of the ring and the share that lies before it, both from 0 to 1. */
export function donutSlices(data: readonly PieSlice[], maxSlices: number, othersLabel: string) {
  const all = data.filter(({value}) => isFigure(value) && value > 0).sort((a, b) => b.value - a.value)
  const others = {key: '__others__', label: othersLabel, value: sumOf(all.slice(maxSlices - 1))}
  const shown = all.length > maxSlices ? [...all.slice(0, maxSlices - 1), others] : all
  const total = sumOf(shown)
  return shown.map((slice, at) => ({...slice, share: slice.value / total, before: sumOf(shown.slice(0, at)) / total}))
}

const sumOf = (slices: PieSlice[]) => slices.reduce((sum, {value}) => sum + value, 0)

/** Clockwise from the top, round 0,0. In two halves: one arc that ends where it began would draw nothing. */
export function arcPath({before, share}: {before: number; share: number}, radius: number) {
  const pointAt = (turn: number) =>
    [Math.sin(turn * 2 * Math.PI), -Math.cos(turn * 2 * Math.PI)].map(part => (part * radius).toFixed(2)).join()
  const arcTo = (turn: number) => `A${radius},${radius} 0 0 1 ${pointAt(turn)}`
  return `M${pointAt(before)}${arcTo(before + share / 2)}${arcTo(before + share)}`
}
