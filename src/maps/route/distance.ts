/*
 * Measures straight-line distances on a sphere and writes distances in the reader's language, in
 * metres below 1000 and from there on in kilometres with one decimal.
 */
import {formatNumber} from '@/core/language/format'
import type {Language} from '@/core/language/i18n'

const EARTH_DIAMETER_M = 12_742_000
const RADIAN = Math.PI / 180

/** In a straight line; null unless all four are finite numbers. */
export function haversineMeters(lat1: number, lng1: number, lat2: number, lng2: number): number | null {
  if (![lat1, lng1, lat2, lng2].every(Number.isFinite)) return null
  const haversine = (degrees: number) => Math.sin((degrees * RADIAN) / 2) ** 2
  const h = haversine(lat2 - lat1) + Math.cos(lat1 * RADIAN) * Math.cos(lat2 * RADIAN) * haversine(lng2 - lng1)
  // Rounding can push the root slightly above 1 for opposite points, where `asin` would give NaN;
  // hence the cap.
  return EARTH_DIAMETER_M * Math.asin(Math.min(1, Math.sqrt(h)))
}

const UNITS: Record<Language, [metre: string, kilometre: string]> = {
  en: ['m', 'km'],
  zh: ['米', '公里'],
  vi: ['m', 'km'],
  ar: ['م', 'كم'],
}

export const inKilometres = (km: number, language: Language, decimals = 0) =>
  `${formatNumber(km, language, decimals, decimals)} ${UNITS[language][1]}`

export function formatDistance(metres: number | null | undefined, language: Language) {
  if (typeof metres !== 'number' || !Number.isFinite(metres)) return '—'
  // Tested before rounding, so 999.6 reads as 1000 m but 1000 as 1.0 km.
  if (metres < 1000) return `${Math.round(metres)} ${UNITS[language][0]}`
  // Rounded beforehand, since 1.15 is a little less than it says.
  return inKilometres(Math.round(metres / 100) / 10, language, 1)
}
