import {useMemo, useState} from 'react'
import type {NearbyPoint} from '@/maps/geoService'
import {buildNavUrl, type RouteStart} from './buildNavUrl'
import {haversineMeters} from './distance'

export const RECOMMEND_COUNT = 3

export interface RouteLeg extends NearbyPoint {
  /** Whole metres from the stop before, or from the start. */
  legM: number | null
}

type Spot = Pick<NearbyPoint, 'latitude' | 'longitude'>

export const hasPosition = ({latitude, longitude}: Spot) => Number.isFinite(latitude) && Number.isFinite(longitude)

export const nameOfPoint = ({name, customerNo}: NearbyPoint) => name || customerNo || '—'

const between = (from: Spot, to: Spot) => haversineMeters(from.latitude, from.longitude, to.latitude, to.longitude)

function wholeMetres(from: Spot | undefined, to: Spot) {
  const metres = from ? between(from, to) : null
  return metres === null ? null : Math.round(metres)
}

const spotOf = (start: RouteStart | null) => (start ? {latitude: start.lat, longitude: start.lng} : undefined)

function ranked(candidates: NearbyPoint[], origin: Spot | undefined): NearbyPoint[] {
  if (!origin) return candidates
  const far = ({distanceM}: NearbyPoint) => distanceM ?? Number.MAX_VALUE
  return candidates
    .map(point => ({...point, distanceM: wholeMetres(origin, point) ?? point.distanceM}))
    .sort((a, b) => far(a) - far(b))
}

/** Always on to the nearest of the stops that are left; of two that are equally near, the earlier. */
function nearestNeighborSequence(origin: Spot | undefined, stops: NearbyPoint[]): NearbyPoint[] {
  const from = origin ?? stops[0]
  if (!from || stops.length < 2) return stops
  const far = (stop: Spot) => between(from, stop) ?? Infinity
  const nearest = stops.reduce((pick, stop) => (far(stop) < far(pick) ? stop : pick))
  return [nearest, ...nearestNeighborSequence(nearest, stops.filter(stop => stop !== nearest))]
}

function moved(stops: NearbyPoint[], from: number, to: number) {
  const stop = stops[from]
  if (!stop || !stops[to] || from === to) return stops
  const others = stops.filter(other => other !== stop)
  return [...others.slice(0, to), stop, ...others.slice(to)]
}

/** A start, the records near it, and the stops that are made of them. Only adding and recommending sort the stops. */
export function useNearbyRoute() {
  const [start, holdStart] = useState<RouteStart | null>(null)
  const [candidates, setCandidates] = useState<NearbyPoint[]>([])
  const [route, setRoute] = useState<NearbyPoint[]>([])

  // Left to itself the compiler ranks anew at each change of the route, and every row of the list is drawn again.
  const rankedCandidates = useMemo(() => ranked(candidates, spotOf(start)), [candidates, start])
  const origin = spotOf(start)
  const legs = route.map((stop, index): RouteLeg => ({...stop, legM: wholeMetres(route[index - 1] ?? origin, stop)}))

  function recommendNearest(count = RECOMMEND_COUNT) {
    const usable = rankedCandidates.filter(point => point.id && hasPosition(point))
    setRoute(nearestNeighborSequence(origin, usable.slice(0, count)))
  }

  function addToRoute(point: NearbyPoint) {
    if (!point.id) return
    setRoute(stops => (stops.some(({id}) => id === point.id) ? stops : nearestNeighborSequence(origin, [...stops, point])))
  }

  return {
    start,
    rankedCandidates,
    route,
    legs,
    totalDistanceM: legs.reduce((sum, {legM}) => sum + (legM ?? 0), 0),
    routeIds: new Set(route.map(({id}) => id)),
    setStart: (lat: number, lng: number, label?: string) => holdStart({lat, lng, label: label ?? null}),
    setCandidates,
    recommendNearest,
    addToRoute,
    removeFromRoute: (id: string) => setRoute(stops => stops.filter(stop => stop.id !== id)),
    moveInRoute: (from: number, to: number) => setRoute(stops => moved(stops, from, to)),
    clearRoute: () => setRoute([]),
    buildNav: () => buildNavUrl(route, start),
  }
}
