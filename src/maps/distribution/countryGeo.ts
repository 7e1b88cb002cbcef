import {MAP_BASE_URL} from '@/maps/host/mapSettings'

export const MAP_COUNTRIES = ['AE', 'CN', 'VN'] as const
export type MapCountry = (typeof MAP_COUNTRIES)[number]

export const DEFAULT_MAP_COUNTRY: MapCountry = 'AE'

export interface CountryGeoConfig {
  geoUrl: string
  /** The object to take out of a TopoJSON file; null for GeoJSON. */
  topoObjectKey: string | null
  /** The property that holds a region's code. */
  slugProp: string
  center: {lat: number; lng: number}
  zoom: number
}

export const COUNTRY_GEO: Record<MapCountry, CountryGeoConfig> = {
  AE: {
    geoUrl: `${MAP_BASE_URL}/geo/ae-emirates.topo.json`,
    topoObjectKey: 'emirates',
    slugProp: 'slug',
    center: {lat: 24.3, lng: 54.3},
    zoom: 6,
  },
  CN: {
    geoUrl: `${MAP_BASE_URL}/geo/cn-provinces.geo.json`,
    topoObjectKey: null,
    slugProp: 'name',
    center: {lat: 35.86, lng: 104.19},
    zoom: 3,
  },
  VN: {
    geoUrl: `${MAP_BASE_URL}/geo/vn-provinces.geo.json`,
    topoObjectKey: null,
    slugProp: 'NAME_1',
    center: {lat: 16, lng: 107.8},
    zoom: 5,
  },
}
