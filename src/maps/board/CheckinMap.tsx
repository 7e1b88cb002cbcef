import {Fragment, useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import type {CheckinMapPoint} from '@/maps/geoService'
import {pageCall, type MapBridgeMessage} from '@/maps/host/mapBridge'
import {MapWebView, type MapWebViewHandle} from '@/maps/host/MapWebView'
import {MapArea} from '@/maps/screen/MapArea'
import {showMapFailure} from '@/maps/screen/showMapFailure'
import {buildCheckinHtml, CHECKIN_COLORS} from './buildCheckinHtml'
import {checkinName} from './checkinBoard'

interface CheckinMapProps {
  points: CheckinMapPoint[]
  loading: boolean
  onSelect: (point?: CheckinMapPoint) => void
}

const markerOf = (point: CheckinMapPoint) => ({
  id: point.id,
  lat: point.latitude,
  lng: point.longitude,
  credibility: point.credibility,
  name: checkinName(point),
})

export function CheckinMap({points, loading, onSelect}: CheckinMapProps) {
  const t = useT()
  const lang = useLanguage()
  const page = useRef<MapWebViewHandle>(null)
  const ready = useRef(false)

  function sendPoints() {
    if (ready.current) page.current?.inject(pageCall('__render', {points: points.map(markerOf)}))
  }
  const onNewPoints = useEffectEvent(sendPoints)
  useEffect(() => onNewPoints(), [points])

  function hear(message: MapBridgeMessage) {
    if (message.type === 'authFailure') showMapFailure(t)
    if (message.type === 'tapPoint') onSelect(points.find(({id}) => id === message.id))
    if (message.type === 'ready') {
      ready.current = true
      sendPoints()
    }
  }

  const legend = (['trusted', 'suspect'] as const).map(credibility => (
    <Fragment key={credibility}>
      <View style={[styles.dot, {backgroundColor: CHECKIN_COLORS[credibility]}]} />
      <DvText variant="caption">{t(`checkin.credibility.${credibility}`)}</DvText>
    </Fragment>
  ))
  return (
    <MapArea height={320} loading={loading} legend={legend}>
      <MapWebView ref={page} html={buildCheckinHtml(lang)} title={t('map.checkinBoard.title')} onMessage={hear} />
    </MapArea>
  )
}

const styles = StyleSheet.create({dot: {width: 10, height: 10, borderRadius: 5, marginEnd: -4}})
