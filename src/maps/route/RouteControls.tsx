/*
 * Draws the row that decides the search: tabs for the kind of record, a choice of radius and a
 * reload button. It holds no state; the current values come in as props, and a change goes out
 * through `onChoose`.
 */
import {View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvSegmentedTabs, type SegmentedOption} from '@/design/controls/DvSegmentedTabs'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {GeoEntity} from '@/maps/geoService'
import {ChoiceButton} from '@/maps/screen/ChoiceButton'
import {inKilometres} from './distance'
import {RADIUS_OPTIONS_KM} from './useRoutePlan'

interface RouteControlsProps {
  entities: SegmentedOption<GeoEntity>[]
  entity: GeoEntity
  /**
   * Labelled without decimals, so a fraction would be rounded in what is shown.
   */
  radiusKm: number
  canReload: boolean
  /**
   * Called with either the entity or the radius, so the receiver has to keep the other one as it
   * is.
   */
  onChoose: (change: {entity: GeoEntity} | {radiusKm: number}) => void
  onReload: () => void
}

/** Whom to look for, and how far. */
export function RouteControls({entities, entity, radiusKm, canReload, onChoose, onReload}: RouteControlsProps) {
  const t = useT()
  // Radii pass through the choice button as strings: 5 goes in as "5", reads as "5 km" in English
  // and comes back through `Number` as 5.
  const language = useLanguage()
  const styles = useStyles()
  return (
    <View style={styles.row}>
      <DvSegmentedTabs value={entity} options={entities} onChange={next => onChoose({entity: next})} density="sm" style={styles.tabs} />
      <ChoiceButton
        icon="resize-outline"
        title={t('map.route.radius')}
        maxHeight="60%"
        choices={RADIUS_OPTIONS_KM.map(String)}
        labelOf={radius => inKilometres(Number(radius), language)}
        current={String(radiusKm)}
        onChoose={radius => onChoose({radiusKm: Number(radius)})}
      />
      <DvIconButton icon="refresh" size={20} label={t('map.route.reload')} disabled={!canReload} onPress={onReload} />
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: tokens.spacing.xs,
    paddingStart: tokens.spacing.base,
    paddingEnd: tokens.spacing.xs,
    backgroundColor: colors.bgCard,
  },
  tabs: {flex: 1, marginEnd: tokens.spacing.sm},
}))
