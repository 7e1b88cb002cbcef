/*
 * Shows the stops in order, each with buttons to move or remove it, above a foot with the total
 * distance and the buttons to clear the route and to navigate. Nothing is changed here: presses
 * call back to the parent, and the new legs return as props. An empty route shows a notice without
 * the foot, so clearing and navigating are offered only while there are stops.
 */
import {ScrollView, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useLanguage, useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvList} from '@/design/lists/DvList'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {formatDistance} from './distance'
import {PointCard} from './PointCard'
import {nameOfPoint, type RouteLeg} from './useNearbyRoute'

interface RouteListProps {
  legs: RouteLeg[]
  /**
   * The sum of the known legs; one whose length is null adds nothing to it.
   */
  totalDistanceM: number
  onRemove: (id: string) => void
  /**
   * Both are positions in `legs`, counted from 0; `to` is where the stop stands afterwards.
   */
  onMove: (from: number, to: number) => void
  onClear: () => void
  onNavigate: () => void
}

export function RouteList({legs, totalDistanceM, onRemove, onMove, onClear, onNavigate}: RouteListProps) {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const {danger} = useColors()
  const {bottom} = useSafeAreaInsets()
  if (legs.length === 0) {
    return (
      <ScrollView>
        <DvEmpty icon="navigate-outline" title={t('map.route.emptyRoute')} />
      </ScrollView>
    )
  }

  // Badges count from 1 and indices from 0: the second of three legs shows 2, moves up with (1, 0)
  // and down with (1, 2).
  function renderLeg({item, index}: {item: RouteLeg; index: number}) {
    const name = nameOfPoint(item)
    // The name is part of the label because the same three icons recur in each row.
    const named = (action: 'moveUp' | 'moveDown' | 'remove') => ({
      label: `${t(`map.route.${action}`)}: ${name}`,
      size: 20,
      style: styles.narrow,
    })
    // Holds what the buttons can do at present: no moving up for the first leg, no moving down for
    // the last, and for a single leg removal alone. These conditions and the `disabled` ones below
    // have to stay in step.
    const actions = [
      ...(index > 0 ? [{label: t('map.route.moveUp'), run: () => onMove(index, index - 1)}] : []),
      ...(index < legs.length - 1 ? [{label: t('map.route.moveDown'), run: () => onMove(index, index + 1)}] : []),
      {label: t('map.route.remove'), run: () => onRemove(item.id)},
    ]
    return (
      <PointCard number={index + 1} name={name} metres={item.legM} actions={actions}>
        <DvIconButton {...named('moveUp')} icon="chevron-up" disabled={index === 0} onPress={() => onMove(index, index - 1)} />
        <DvIconButton
          {...named('moveDown')}
          icon="chevron-down"
          disabled={index === legs.length - 1}
          onPress={() => onMove(index, index + 1)}
        />
        <DvIconButton {...named('remove')} icon="close" color={danger} onPress={() => onRemove(item.id)} />
      </PointCard>
    )
  }

  // The foot stands outside the list and stays put while the stops scroll. Its padding adds the
  // bottom inset, which keeps the buttons clear of the screen's edge.
  return (
    <>
      <DvList listProps={{data: legs, keyExtractor: ({id}) => id, renderItem: renderLeg, contentContainerStyle: styles.list}} />
      <View style={[styles.foot, {paddingBottom: tokens.spacing.sm + bottom}]}>
        <DvText variant="caption" color="secondary">
          {t('map.route.totalDistance', {distance: formatDistance(totalDistanceM, language)})}
        </DvText>
        <View style={styles.buttons}>
          <DvButton variant="text" color="danger" onPress={onClear}>
            {t('map.route.clear')}
          </DvButton>
          <DvButton onPress={onNavigate} style={styles.navigate}>
            {t('map.route.navigate')}
          </DvButton>
        </View>
      </View>
    </>
  )
}

const useStyles = themedStyles(colors => ({
  list: {paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.sm},
  narrow: {width: 38},
  foot: {
    gap: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.base,
    paddingTop: tokens.spacing.sm,
    backgroundColor: colors.bgCard,
    ...tokens.shadow.up,
  },
  buttons: {flexDirection: 'row', gap: tokens.spacing.sm},
  navigate: {flex: 1},
}))
