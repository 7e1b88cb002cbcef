import {isText} from '@/core/http/listIn'
import {getCities, getCountries, getProvinces, type RegionOption} from '@/entity/fields/addressService'
import {regionValueOf} from '@/entity/fields/regionValue'
import type {MapPick} from '@/maps/host/mapBridge'

type PlaceNames = Pick<MapPick, 'country' | 'provinceName' | 'cityName' | 'districtName' | 'streetText'>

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
  const countries = await getCountries('', 'en').catch(() => [])
  return countries.find(({value}) => value.toUpperCase() === code)
}

const findIn = async (parent: RegionOption | undefined, load: typeof getCities, name: string | null) =>
  parent && name ? matchByLabel(await load(parent.value).catch(() => []), name) : undefined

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
