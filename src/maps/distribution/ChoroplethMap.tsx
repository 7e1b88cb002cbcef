import {useEffect, useEffectEvent, useImperativeHandle, useRef, type Ref} from 'react'
import {StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import type {GeoProvinceCount} from '@/maps/geoService'
import {pageCall, type MapBridgeMessage} from '@/maps/host/mapBridge'
import {MapWebView, type MapWebViewHandle} from '@/maps/host/MapWebView'
import {MapArea} from '@/maps/screen/MapArea'
import {showMapFailure} from '@/maps/screen/showMapFailure'
import {buildChoroplethHtml, HEAT_RAMP} from './buildChoroplethHtml'
import {COUNTRY_GEO, type MapCountry} from './countryGeo'
import {regionCounts} from './regionCounts'

export interface ChoroplethMapHandle {
  focus(slug: string): void
}

interface ChoroplethMapProps {
  /** Give it as the key too: another country is another page, which has yet to say that it is ready. */
  country: MapCountry
  rows: GeoProvinceCount[]
  loading: boolean
  onSelect: (slug: string) => void
  ref: Ref<ChoroplethMapHandle>
}

export function ChoroplethMap({country, rows, loading, onSelect, ref}: ChoroplethMapProps) {
  const t = useT()
  const lang = useLanguage()
  const page = useRef<MapWebViewHandle>(null)
  const marks = useRef({ready: false, loaded: false})
  useImperativeHandle(ref, () => ({focus: slug => page.current?.inject(pageCall('__focus', slug))}), [])

  function paint() {
    const {counts, max} = regionCounts(rows)
    if (marks.current.ready && marks.current.loaded) page.current?.inject(pageCall('__paint', counts, max))
  }
  const onNewRows = useEffectEvent(paint)
  useEffect(() => onNewRows(), [rows])

  function hear(message: MapBridgeMessage) {
    if (message.type === 'authFailure') showMapFailure(t)
    if (message.type === 'geoFailed') showToast({message: t('map.distribution.geoFailed'), kind: 'error'})
    if (message.type === 'province' && message.slug) onSelect(message.slug)
    if (message.type === 'ready') marks.current = {ready: true, loaded: false}
    if (message.type === 'loaded') {
      marks.current.loaded = true
      paint()
    }
  }

  const html = buildChoroplethHtml({lang, ...COUNTRY_GEO[country]})
  return (
    <MapArea height={300} loading={loading} legend={<HeatLegend />}>
      <MapWebView ref={page} html={html} title={t('map.distribution.title')} onMessage={hear} />
    </MapArea>
  )
}

function HeatLegend() {
  const t = useT()
  return (
    <>
      <DvText variant="caption">{t('map.distribution.legendLow')}</DvText>
      <View style={styles.ramp}>
        {HEAT_RAMP.map(backgroundColor => (
          <View key={backgroundColor} style={[styles.swatch, {backgroundColor}]} />
        ))}
      </View>
      <DvText variant="caption">{t('map.distribution.legendHigh')}</DvText>
    </>
  )
}

const styles = StyleSheet.create({ramp: {flexDirection: 'row'}, swatch: {width: 14, height: 10}})
