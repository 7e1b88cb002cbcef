/*
 * Lays out the whole planner: a bar with the start, the map, the search controls, and below them
 * either a notice about a failed location or the tabs for nearby records and route. `useRoutePlan`
 * supplies state and actions, with the start, the candidates and the stops in its `model`; this
 * view itself keeps just the open tab and whether the address picker is shown. Map and lists are
 * fed from the same model, so a stop added by a tap on the map appears in the route list too.
 */
import {useState} from 'react'
import {ScrollView, View} from 'react-native'
import {withNote} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {PickNotice} from '@/design/picking/PickNotice'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {MapPickerSheet} from '@/maps/picker/MapPickerSheet'
import {useMapRetry} from '@/maps/screen/useMapRetry'
import {NearbyList} from './NearbyList'
import {RouteControls} from './RouteControls'
import {RouteList} from './RouteList'
import {RouteMap} from './RouteMap'
import {useRoutePlan} from './useRoutePlan'

export function RoutePlanView() {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const {primary} = useColors()
  const plan = useRoutePlan()
  // A new `mapKey` mounts `RouteMap` afresh, page included, since React discards a component whose
  // key has changed.
  const {mapKey, onRetry} = useMapRetry(plan.reload)
  const {model} = plan
  const {start, rankedCandidates, route} = model
  // Held here because each list is unmounted while the other one is shown.
  const [tab, setTab] = useState<'nearby' | 'route'>('nearby')
  const [picking, setPicking] = useState(false)

  const entityLabels = {customer: t('map.common.entityCustomer'), lead: t('map.common.entityLead')}
  // The picker opens at the device's position if that is known, else at the start; with neither it
  // gets no initial place.
  const pickFrom = plan.devicePosition ?? start

  // The recommendation replaces the present stops, those added by hand included. The tab then
  // changes so that the new route is seen.
  function recommend() {
    model.recommendNearest()
    setTab('route')
  }

  // A failed load covers the nearby tab alone: stops are held apart from candidates, so the route
  // stays usable. The failure has to be tested first, or the second branch would show the ordinary
  // list instead of the retry.
  const list =
    tab === 'nearby' && plan.failed ? (
      <ScrollView>
        <PickNotice text={t('common.loadFailed')} onRetry={onRetry} />
      </ScrollView>
    ) : tab === 'nearby' ? (
      <NearbyList
        candidates={rankedCandidates}
        routeIds={model.routeIds}
        truncated={plan.truncated}
        radiusKm={plan.radiusKm}
        entityLabel={entityLabels[plan.entity]}
        onAdd={model.addToRoute}
        onRecommend={recommend}
      />
    ) : (
      <RouteList
        legs={model.legs}
        totalDistanceM={model.totalDistanceM}
        onRemove={model.removeFromRoute}
        onMove={model.moveInRoute}
        onClear={model.clearRoute}
        onNavigate={plan.navigate}
      />
    )

  // While locating and reloading are both under way, the map's caption names the locating.
  // Reloading by button needs a start to search around and waits until a running reload is over.
  // The map fits its view again when `goodLoads` changes, whereas a mere change of the route
  // leaves the view alone.
  return (
    <>
      <View style={styles.startBar}>
        <DvIcon name="flag-outline" size={18} color={primary} />
        <DvText weight="medium" numberOfLines={1} style={styles.start}>
          {start?.label ?? t('map.route.start')}
        </DvText>
        <DvIconButton icon="locate-outline" label={t('map.route.myLocation')} onPress={plan.locate} />
        <DvIconButton icon="search-outline" label={t('map.route.searchAddress')} onPress={() => setPicking(true)} />
      </View>
      <RouteMap
        key={mapKey}
        start={start}
        candidates={rankedCandidates}
        route={route}
        fitKey={plan.goodLoads}
        waitingFor={plan.locating ? t('map.route.locating') : plan.reloading ? t('map.route.reload') : undefined}
        onAdd={model.addToRoute}
      />
      <RouteControls
        entities={(['customer', 'lead'] as const).map(value => ({value, label: entityLabels[value]}))}
        entity={plan.entity}
        radiusKm={plan.radiusKm}
        canReload={start !== null && !plan.reloading}
        onChoose={plan.choose}
        onReload={plan.reload}
      />
      {plan.locationFailed ? (
        <ScrollView>
          <DvEmpty icon="location-outline" title={t('map.route.locationFailed')} />
          <DvButton variant="outlined" onPress={plan.locate} style={styles.retry}>
            {t('map.route.retryLocation')}
          </DvButton>
        </ScrollView>
      ) : (
        <>
          <DvSegmentedTabs
            variant="underline"
            value={tab}
            onChange={setTab}
            options={[
              {value: 'nearby', label: t('map.route.nearby', {count: rankedCandidates.length})},
              {value: 'route', label: withNote(language, t('map.route.todayRoute'), route.length)},
            ]}
            style={styles.tabs}
          />
          {list}
        </>
      )}
      <MapPickerSheet
        visible={picking}
        initial={pickFrom ? {lat: pickFrom.lat, lng: pickFrom.lng} : undefined}
        onClose={() => setPicking(false)}
        onConfirm={pick => {
          setPicking(false)
          plan.startAt(pick)
        }}
      />
    </>
  )
}

/**
 * The negative top margin of `retry` pulls the button closer to the notice above it.
 */
const useStyles = themedStyles(colors => ({
  startBar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: tokens.spacing.base,
    paddingEnd: tokens.spacing.xs,
    backgroundColor: colors.bgCard,
  },
  start: {flex: 1, marginStart: tokens.spacing.sm},
  tabs: {backgroundColor: colors.bgCard},
  retry: {alignSelf: 'center', marginTop: -tokens.spacing.base, marginBottom: tokens.spacing['3xl']},
}))
