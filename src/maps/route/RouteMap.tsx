import {useEffect, useRef, useState} from 'react'
import {ActivityIndicator, StyleSheet, useWindowDimensions, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {NearbyPoint} from '@/maps/geoService'
import {pageCall, type MapBridgeMessage} from '@/maps/host/mapBridge'
import {MapWebView, type MapWebViewHandle} from '@/maps/host/MapWebView'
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
  waitingFor: string | null
  onAdd: (point: NearbyPoint) => void
}

const HEIGHT = 280
const MIN_HEIGHT = 160
/** On a short screen the map gives way, so that bars, two stops and the foot still find room. */
const ROOM_OF_THE_REST = 440

const onPage = (points: NearbyPoint[]) =>
  points.filter(hasPosition).map(({id, latitude, longitude, name}) => ({id, lat: latitude, lng: longitude, name}))

export function RouteMap({start, candidates, route, fitKey, waitingFor, onAdd}: RouteMapProps) {
  const t = useT()
  const html = buildRouteHtml(useLanguage())
  const {bgPage, primary} = useColors()
  const {height} = useWindowDimensions()
  const page = useRef<MapWebViewHandle>(null)
  const [readyPages, setReadyPages] = useState(0)
  const fitted = useRef('')

  useEffect(() => {
    if (readyPages === 0) return
    const view = `${readyPages} ${fitKey}`
    const state = {
      start: start && {lat: start.lat, lng: start.lng},
      candidates: onPage(candidates).map(point => ({...point, inRoute: route.some(({id}) => id === point.id)})),
      route: onPage(route),
      fit: fitted.current !== view,
    }
    fitted.current = view
    page.current?.inject(pageCall('__render', state))
  }, [readyPages, fitKey, start, candidates, route])

  function hear(message: MapBridgeMessage) {
    if (message.type === 'ready') setReadyPages(count => count + 1)
    if (message.type === 'authFailure') showMapFailure(t)
    const tapped = message.type === 'tapPoint' && candidates.find(({id}) => id === message.id)
    if (tapped) onAdd(tapped)
  }

  return (
    <View style={{height: Math.min(HEIGHT, Math.max(MIN_HEIGHT, height - ROOM_OF_THE_REST))}}>
      <MapWebView ref={page} html={html} title={t('map.route.title')} onMessage={hear} />
      {waitingFor !== null && (
        <View role="status" style={[StyleSheet.absoluteFill, styles.cover]}>
          <View style={[StyleSheet.absoluteFill, styles.veil, {backgroundColor: bgPage}]} />
          <ActivityIndicator color={primary} aria-label={waitingFor} />
          <DvText variant="caption">{waitingFor}</DvText>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  cover: {alignItems: 'center', justifyContent: 'center', gap: tokens.spacing.sm},
  veil: {opacity: 0.75},
})
