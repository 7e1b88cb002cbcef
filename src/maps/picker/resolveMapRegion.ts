import {isText} from '@/core/http/listIn'
import {getCities, getCountries, getProvinces, type RegionOption} from '@/entity/fields/addressService'
import {regionValueOf} from '@/entity/fields/regionValue'
import type {MapPick} from '@/maps/host/mapBridge'
import {inTime} from '@/platform/inTime'

type PlaceNames = Pick<MapPick, 'country' | 'provinceName' | 'cityName' | 'districtName' | 'streetText'>

/** A form can't be saved meanwhile, and on a silent line each call takes a minute to fail. */
const PATIENCE_MS = 20_000

const optionsFrom = (load: () => Promise<RegionOption[]>) => inTime(PATIENCE_MS, load).catch(() => [])

const normalize = (text: string | null) => (text ?? '').toLowerCase().replace(/\s/g, '')

const namesOf = ({label}: RegionOption) =>
  (isText(label) ? [label] : Object.values(label ?? {})).filter(isText).map(normalize).filter(Boolean)

/** The first option with that name in any language, else the first whose name holds it or is held in it. */
function matchByLabel(options: RegionOption[], name: string | null) {
  const wanted = normalize(name)
  if (!wanted) return undefined
  return (
    options.find(option => namesOf(option).includes(wanted)) ??
    options.find(option => namesOf(option).some(own => own.includes(wanted) || wanted.includes(own)))
  )
}

async function findCountry(code = '') {
  if (!code) return undefined
  const countries = await optionsFrom(() => getCountries('', 'en'))
  return countries.find(({value}) => value.toUpperCase() === code)
}

const findIn = async (parent: RegionOption | undefined, load: typeof getCities, name: string | null) =>
  parent && name ? matchByLabel(await optionsFrom(() => load(parent.value)), name) : undefined

/** Turns the names of a pick into the server's region codes. It never fails: what isn't found stays empty. */
export async function resolveMapRegion(pick: PlaceNames) {
  const country = await findCountry(pick.country?.trim().toUpperCase())
  const province = await findIn(country, getProvinces, pick.provinceName)
  const city = await findIn(province, getCities, pick.cityName)
  const district = normalize(pick.districtName) === normalize(pick.streetText) ? null : pick.districtName
  return {
    region: regionValueOf([country, province, city]),
    detailAddress: [pick.streetText?.trim(), district?.trim()].filter(Boolean).join(', '),
  }
}
