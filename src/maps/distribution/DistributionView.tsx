import {useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvText} from '@/design/content/DvText'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {PageScroll} from '@/design/pages/PageScroll'
import {PickNotice} from '@/design/picking/PickNotice'
import {tokens} from '@/design/theme/tokens'
import type {GeoEntity, GeoPool} from '@/maps/geoService'
import {ChoiceButton} from '@/maps/screen/ChoiceButton'
import {SelectionBar} from '@/maps/screen/SelectionBar'
import {useMapRetry} from '@/maps/screen/useMapRetry'
import {ChoroplethMap, type ChoroplethMapHandle} from './ChoroplethMap'
import {DEFAULT_MAP_COUNTRY, MAP_COUNTRIES, type MapCountry} from './countryGeo'
import {barShare, regionCounts} from './regionCounts'
import {RegionRow} from './RegionRow'
import {useDistribution} from './useDistribution'

export function DistributionView() {
  const t = useT()
  const map = useRef<ChoroplethMapHandle>(null)
  const [country, setCountry] = useState(DEFAULT_MAP_COUNTRY)
  const [entity, setEntity] = useState<GeoEntity>('customer')
  const [pool, setPool] = useState<GeoPool>('all')
  const [selected, setSelected] = useState<string>()
  const {rows, total, loading, failed, retry, regionName} = useDistribution(country, entity, pool)
  const {mapKey, onRetry} = useMapRetry(retry)
  const {counts, max} = regionCounts(rows)

  function changeCountry(next: MapCountry) {
    setCountry(next)
    setSelected(undefined)
  }

  return (
    <>
      <ChoroplethMap key={country + mapKey} ref={map} country={country} rows={rows} loading={loading} onSelect={setSelected} />
      <View style={styles.controls}>
        <View style={styles.row}>
          <ChoiceButton
            icon="earth-outline"
            title={t('map.distribution.country')}
            maxHeight="50%"
            choices={MAP_COUNTRIES}
            labelOf={code => t(`map.country.${code}`)}
            current={country}
            onChoose={changeCountry}
          />
          <DvSegmentedTabs
            density="sm"
            style={styles.wide}
            value={entity}
            onChange={setEntity}
            options={[
              {value: 'customer', label: t('map.common.entityCustomer')},
              {value: 'lead', label: t('map.common.entityLead')},
            ]}
          />
        </View>
        <DvSegmentedTabs
          density="sm"
          value={pool}
          onChange={setPool}
          options={[
            {value: 'all', label: t('map.distribution.poolAll')},
            {value: 'assigned', label: t('map.distribution.poolAssigned')},
            {value: 'public_sea', label: t('map.distribution.poolPublic')},
          ]}
        />
        {selected !== undefined && (
          <SelectionBar onClose={() => setSelected(undefined)}>
            <DvText weight="semibold" numberOfLines={1} style={styles.wide}>
              {regionName(selected)}
            </DvText>
            <DvText weight="semibold" color="brand">
              {counts[selected] ?? 0}
            </DvText>
          </SelectionBar>
        )}
      </View>
      <PageScroll key={`ranking of ${country}`}>
        <View>
          <View style={styles.heading}>
            <DvText weight="semibold" role="heading">
              {t('map.distribution.ranking')}
            </DvText>
            <DvText variant="caption" color="tertiary">
              {!failed && t('map.distribution.total', {count: total})}
            </DvText>
          </View>
          {failed && <PickNotice text={t('common.loadFailed')} onRetry={onRetry} />}
          {rows.length === 0 && !loading && !failed && <DvEmpty icon="bar-chart-outline" title={t('map.distribution.empty')} />}
          {rows.map(({province, count}, i) => (
            <RegionRow
              key={i}
              name={regionName(province)}
              count={count}
              share={barShare(count, max)}
              selected={province === selected}
              onPress={province ? () => map.current?.focus(province) : undefined}
            />
          ))}
        </View>
      </PageScroll>
    </>
  )
}

const styles = StyleSheet.create({
  controls: {gap: tokens.spacing.sm, paddingTop: tokens.spacing.md, paddingHorizontal: tokens.spacing.base},
  row: {flexDirection: 'row', gap: tokens.spacing.sm},
  wide: {flex: 1},
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
})
