/*
 * Shows the start, the candidates and the route on a page in a web view. State goes to the page
 * through its `__render`, first when the page has reported `ready` and then whenever the data
 * changes; taps come back as messages and are matched to candidates for `onAdd`.
 */
import {useEffect, useRef, useState} from 'react'
import {useLanguage, useT} from '@/core/language/useT'
import type {NearbyPoint} from '@/maps/geoService'
import {pageCall, type MapBridgeMessage} from '@/maps/host/mapBridge'
import {MapWebView, type MapWebViewHandle} from '@/maps/host/MapWebView'
import {MapArea} from '@/maps/screen/MapArea'
import {showMapFailure} from '@/maps/screen/showMapFailure'
import type {RouteStart} from './buildNavUrl'
import {buildRouteHtml} from './buildRouteHtml'
import {hasPosition} from './useNearbyRoute'

interface RouteMapProps {
  start: RouteStart | null
  candidates: NearbyPoint[]
  route: NearbyPoint[]
  /** The view is fitted whenever this changes, and for a new page. */
  fitKey: number
  /** What is being waited for; it covers the map. */
  waitingFor?: string
  onAdd: (point: NearbyPoint) => void
}

/**
 * Points without finite coordinates are left out, as the page could not place them.
 */
const onPage = (points: NearbyPoint[]) =>
  points.filter(hasPosition).map(({id, latitude, longitude, name}) => ({id, lat: latitude, lng: longitude, name}))

export function RouteMap({start, candidates, route, fitKey, waitingFor, onAdd}: RouteMapProps) {
  const t = useT()
  const html = buildRouteHtml(useLanguage())
  const page = useRef<MapWebViewHandle>(null)
  // Counted rather than flagged, so that a page that loads again runs the effect once more and
  // gets the state it lost.
  const [readyPages, setReadyPages] = useState(0)
  const fitted = useRef('')

  useEffect(() => {
    if (readyPages === 0) return
    // Page 1 with fit key 2 gives "1 2". Adding a stop leaves this pair as it was, so the user's
    // zoom and panning are kept.
    const view = `${readyPages} ${fitKey}`
    const state = {
      start: start && {lat: start.lat, lng: start.lng},
      candidates: onPage(candidates).map(point => ({...point, inRoute: route.some(({id}) => id === point.id)})),
      route: onPage(route),
      fit: fitted.current !== view,
    }
    // Noted after `state` has compared it; noted earlier, `fit` would come out false each time.
    fitted.current = view
    page.current?.inject(pageCall('__render', state))
  }, [readyPages, fitKey, start, candidates, route])

  function hear(message: MapBridgeMessage) {
    if (message.type === 'ready') setReadyPages(count => count + 1)
    if (message.type === 'authFailure') showMapFailure(t)
    // A tap on an id that is no longer among the candidates is dropped.
    const tapped = message.type === 'tapPoint' && candidates.find(({id}) => id === message.id)
    if (tapped) onAdd(tapped)
  }

  return (
    <MapArea height={280} loading={waitingFor !== undefined} caption={waitingFor}>
      <MapWebView ref={page} html={html} title={t('map.route.title')} onMessage={hear} />
    </MapArea>
  )
}
