/*
 * Turns the stops of a route into a link to driving directions, the last usable stop being the
 * destination and those before it the waypoints.
 */
import {textIn} from '@/core/http/listIn'
import {withoutHalves} from '@/core/http/path'
import {placeQuery} from '@/entity/card/contactLinks'
import type {NearbyPoint} from '@/maps/geoService'
import {DIRECTIONS_ORIGIN} from '@/maps/host/mapSettings'

export const NAV_STOP_LIMIT = 10

export interface RouteStart {
  lat: number
  lng: number
  label: string | null
}

const stopQuery = ({addressText, latitude, longitude}: NearbyPoint) =>
  withoutHalves(placeQuery(textIn(addressText), {latitude, longitude}))

/** The link to driving directions along the first stops. */
export function buildNavUrl(stops: NearbyPoint[], start: RouteStart | null) {
  // Cut before empty queries are dropped, so a stop without a query still uses up one of the ten
  // places.
  const waypoints = stops.slice(0, NAV_STOP_LIMIT).map(stopQuery).filter(Boolean)
  // Of three queries the third becomes the destination and two remain; with none there is no link.
  const destination = waypoints.pop()
  if (destination === undefined) return null
  const query = new URLSearchParams({api: '1', destination, travelmode: 'driving'})
  if (start) query.append('origin', `${start.lat},${start.lng}`)
  if (waypoints.length > 0) query.append('waypoints', waypoints.join('|'))
  return {url: `${DIRECTIONS_ORIGIN}/maps/dir/?${query}`, navTruncated: stops.length > NAV_STOP_LIMIT}
}
