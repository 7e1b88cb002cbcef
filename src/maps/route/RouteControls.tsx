import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvSegmentedTabs, type SegmentedOption} from '@/design/controls/DvSegmentedTabs'
import {ChoiceSheet} from '@/design/sheets/ChoiceSheet'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {GeoEntity} from '@/maps/geoService'
import {RADIUS_OPTIONS_KM} from './useRoutePlan'

interface RouteControlsProps {
  entities: SegmentedOption<GeoEntity>[]
  entity: GeoEntity
  radiusKm: number
  canReload: boolean
  onChoose: (change: {entity: GeoEntity} | {radiusKm: number}) => void
  onReload: () => void
}

const inKm = (radius: number | string) => `${radius} km`

/** Whom to look for, and how far. */
export function RouteControls({entities, entity, radiusKm, canReload, onChoose, onReload}: RouteControlsProps) {
  const t = useT()
  const styles = useStyles()
  const [choosingRadius, setChoosingRadius] = useState(false)
  return (
    <View style={styles.row}>
      <DvSegmentedTabs value={entity} options={entities} onChange={next => onChoose({entity: next})} density="sm" style={styles.tabs} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${t('map.route.radius')}: ${inKm(radiusKm)}`}
        hitSlop={4}
        onPress={() => setChoosingRadius(true)}
        style={({pressed}) => [styles.radius, pressed && styles.pressed]}
      >
        <DvIcon name="resize-outline" size={14} />
        <DvText variant="caption" weight="medium">
          {inKm(radiusKm)}
        </DvText>
      </Pressable>
      <DvIconButton icon="refresh" size={20} label={t('map.route.reload')} disabled={!canReload} onPress={onReload} />
      <ChoiceSheet
        visible={choosingRadius}
        onClose={() => setChoosingRadius(false)}
        title={t('map.route.radius')}
        maxHeight="60%"
        choices={RADIUS_OPTIONS_KM.map(String)}
        labelOf={inKm}
        current={String(radiusKm)}
        onChoose={radius => onChoose({radiusKm: Number(radius)})}
      />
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
  radius: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    minHeight: 36,
    paddingHorizontal: tokens.spacing.sm,
    borderRadius: tokens.radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderColor,
  },
  pressed: {backgroundColor: colors.bgHover},
}))
