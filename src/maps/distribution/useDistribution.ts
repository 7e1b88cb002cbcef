import type {CallOptions} from '@/core/http/apiClient'
import {getLabel} from '@/core/language/getLabel'
import {useLanguage, useT} from '@/core/language/useT'
import {getProvinces} from '@/entity/fields/addressService'
import {useLoaded} from '@/entity/loading/useLoaded'
import {fetchGeoSummary, type GeoEntity, type GeoPool, type GeoSummary} from '@/maps/geoService'
import type {MapCountry} from './countryGeo'

const NOTHING: GeoSummary = {byProvince: [], total: 0}

/** The counts by region. The old ones stay in sight during a load, unless they are of another country. */
export function useDistribution(country: MapCountry, entity: GeoEntity, pool: GeoPool) {
  const t = useT()
  const lang = useLanguage()
  const filter = {entity, pool, country}
  const load = async (options?: CallOptions) => ({country, summary: await fetchGeoSummary(filter, options)})
  const {data, loading, error, reload} = useLoaded(filter, load, {keepData: true})
  const provinces = useLoaded(country, options => getProvinces(country, options))
  const {byProvince: rows, total} = data?.country === country && !error ? data.summary : NOTHING

  const regionName = (code: string | null) =>
    code ? getLabel(provinces.data?.find(({value}) => value === code)?.label, lang) || code : t('map.distribution.unlocated')

  const retry = () => Promise.all([reload(), provinces.error && provinces.reload()])

  return {rows, total, loading, failed: error !== null, retry, regionName}
}
