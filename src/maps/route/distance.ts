const EARTH_DIAMETER_M = 12_742_000
const RADIAN = Math.PI / 180

/** In a straight line; null unless all four are finite numbers. */
export function haversineMeters(lat1: number, lng1: number, lat2: number, lng2: number): number | null {
  if (![lat1, lng1, lat2, lng2].every(Number.isFinite)) return null
  const haversine = (degrees: number) => Math.sin((degrees * RADIAN) / 2) ** 2
  const h = haversine(lat2 - lat1) + Math.cos(lat1 * RADIAN) * Math.cos(lat2 * RADIAN) * haversine(lng2 - lng1)
  return EARTH_DIAMETER_M * Math.asin(Math.min(1, Math.sqrt(h)))
}

export function formatDistance(metres?: number | null) {
  if (typeof metres !== 'number' || !Number.isFinite(metres)) return '—'
  // Rounded beforehand: toFixed alone makes 1.1 of 1.15.
  return metres < 1000 ? `${Math.round(metres)} m` : `${(Math.round(metres / 100) / 10).toFixed(1)} km`
}
