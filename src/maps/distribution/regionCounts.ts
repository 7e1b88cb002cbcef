import type {GeoProvinceCount} from '@/maps/geoService'

interface RegionCounts {
  counts: Record<string, number>
  max: number
}

/** The row without a region takes no part. */
export function regionCounts(rows: GeoProvinceCount[]): RegionCounts {
  const counts = Object.fromEntries(rows.flatMap(({province, count}) => (province ? [[province, count] as const] : [])))
  return {counts, max: Math.max(0, ...Object.values(counts))}
}

/** How much of its track a row's bar fills: always enough to be seen. */
export const barShare = (count: number, max: number) => (max > 0 ? Math.min(1, Math.max(0.04, count / max)) : 0)
