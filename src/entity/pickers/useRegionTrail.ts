import {useState} from 'react'
import {useLanguage} from '@/core/language/useT'
import {useOpening} from '@/design/sheets/useOpening'
import {getCities, getCountries, getProvinces, type RegionOption} from '@/entity/fields/addressService'
import {useLoaded} from '@/entity/loading/useLoaded'

/** What lies within a place: the countries within none, the provinces within a country, the cities within a province. */
export function getRegionsWithin([country, province]: readonly string[], lang: string): Promise<RegionOption[]> {
  if (country === undefined) return getCountries('', lang)
  return province === undefined ? getProvinces(country) : getCities(province)
}

export type RegionTrail = ReturnType<typeof useRegionTrail>

/** The way of a sheet from the countries down to the cities. `level` never holds the rows of another place. */
export function useRegionTrail(visible: boolean) {
  const lang = useLanguage()
  const [trail, setTrail] = useState<RegionOption[]>([])
  useOpening(visible, () => setTrail([]))
  const codes = trail.map(region => region.value)
  const level = useLoaded([codes, lang], () => getRegionsWithin(codes, lang), {enabled: visible})
  return {
    trail,
    level,
    canEnter: (region: RegionOption) => trail.length === 0 || (trail.length === 1 && region.hasCities !== false),
    enter: (region: RegionOption) => setTrail([...trail, region]),
    backTo: (depth: number) => setTrail(trail.slice(0, depth)),
  }
}
