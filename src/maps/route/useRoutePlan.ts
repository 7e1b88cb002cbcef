import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {Linking} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {fetchGeoNearby, type GeoEntity} from '@/maps/geoService'
import type {MapPick} from '@/maps/host/mapBridge'
import {currentPosition, type DevicePosition} from '@/platform/device/position'
import {NAV_STOP_LIMIT} from './buildNavUrl'
import {useNearbyRoute} from './useNearbyRoute'

export const RADIUS_OPTIONS_KM = [2, 5, 10, 20, 50]
const DEFAULT_RADIUS_KM = 5
export const NEARBY_LIMIT = 200

interface Centre {
  lat: number
  lng: number
}

interface Search {
  entity: GeoEntity
  radiusKm: number
}

/** Finds the start and what lies near it. Of loads, and of starts, only the latest counts. */
export function useRoutePlan() {
  const t = useT()
  const model = useNearbyRoute()
  const [search, setSearch] = useState<Search>({entity: 'customer', radiusKm: DEFAULT_RADIUS_KM})
  const [devicePosition, setDevicePosition] = useState<Centre | null>(null)
  const [location, setLocation] = useState<'seeking' | 'failed' | 'settled'>('seeking')
  const [loading, setLoading] = useState<'located' | 'chosen' | null>(null)
  const [truncated, setTruncated] = useState(false)
  const [failed, setFailed] = useState(false)
  const [goodLoads, setGoodLoads] = useState(0)
  const lastLoad = useRef(0)
  const lastStart = useRef(0)

  async function load(centre: Centre | null, wanted: Search, cause: 'located' | 'chosen' = 'chosen') {
    if (!centre) return
    const turn = ++lastLoad.current
    setLoading(cause)
    const query = {centerLat: centre.lat, centerLng: centre.lng, limit: NEARBY_LIMIT, ...wanted}
    // The client has shown why it failed.
    const answer = await fetchGeoNearby(query).catch(() => null)
    if (turn !== lastLoad.current) return
    model.setCandidates(answer?.points ?? [])
    setTruncated(answer?.truncated ?? false)
    setFailed(!answer)
    if (answer) setGoodLoads(count => count + 1)
    setLoading(null)
  }

  // A position takes seconds: it meets the entity and the radius that are chosen by then.
  const startAtDevice = useRowHandler((centre: Centre) => {
    setDevicePosition(centre)
    model.setStart(centre.lat, centre.lng, t('map.route.myLocation'))
    void load(centre, search, 'located')
  })

  const settle = useRowHandler((position: DevicePosition | null) => {
    setLocation(position || model.start ? 'settled' : 'failed')
    if (position) startAtDevice({lat: position.latitude, lng: position.longitude})
    else if (model.start) showToast({message: t('map.route.locationFailed'), kind: 'error'})
  })

  function seek() {
    const turn = ++lastStart.current
    void currentPosition('high')
      .catch(() => null)
      .then(position => {
        if (turn === lastStart.current) settle(position)
      })
  }

  const seekAtFirst = useEffectEvent(seek)
  useEffect(() => {
    seekAtFirst()
    return () => void (lastStart.current += 1)
  }, [])

  function locate() {
    setLocation('seeking')
    seek()
  }

  function startAt(pick: MapPick) {
    lastStart.current += 1
    setLocation('settled')
    model.setStart(pick.lat, pick.lng, pick.address || t('map.route.start'))
    void load(pick, search)
  }

  function choose(change: Partial<Search>) {
    const next = {...search, ...change}
    if (next.entity !== search.entity) {
      model.clearRoute()
      model.setCandidates([])
    } else if (next.radiusKm === search.radiusKm) return
    setSearch(next)
    void load(model.start, next)
  }

  function navigate() {
    const nav = model.buildNav()
    if (!nav) return
    if (nav.navTruncated) showToast({message: t('map.route.navTruncated', {limit: NAV_STOP_LIMIT}), kind: 'warning'})
    Linking.openURL(nav.url).catch(() => showToast({message: t('map.route.noNavApp'), kind: 'error'}))
  }

  return {
    model,
    ...search,
    devicePosition,
    locating: location === 'seeking' || loading === 'located',
    locationFailed: location === 'failed',
    reloading: loading !== null,
    failed,
    truncated,
    goodLoads,
    locate,
    startAt,
    choose,
    reload: () => void load(model.start, search),
    navigate,
  }
}
