import {isText} from '@/core/http/listIn'
import type {NearbyPoint} from '@/maps/geoService'
import {DIRECTIONS_ORIGIN} from '@/maps/host/mapSettings'

export const NAV_STOP_LIMIT = 10

export interface RouteStart {
  lat: number
  lng: number
  label: string | null
  /** The address by which the directions know it. */
  query: string | null
}

const placeOf = (address: unknown, lat: number, lng: number) => (isText(address) && address.trim()) || `${lat},${lng}`
const stopQuery = (stop: NearbyPoint) => placeOf(stop.addressText, stop.latitude, stop.longitude)

/** The link to driving directions along the first stops. */
export function buildNavUrl(stops: NearbyPoint[], start: RouteStart | null) {
  const waypoints = stops.slice(0, NAV_STOP_LIMIT).map(stopQuery)
  const destination = waypoints.pop()
  if (destination === undefined) return null
  const query = new URLSearchParams({api: '1', destination, travelmode: 'driving'})
  if (start) query.append('origin', placeOf(start.query, start.lat, start.lng))
  if (waypoints.length > 0) query.append('waypoints', waypoints.join('|'))
  return {url: `${DIRECTIONS_ORIGIN}/maps/dir/?${query}`, navTruncated: stops.length > NAV_STOP_LIMIT}
}
