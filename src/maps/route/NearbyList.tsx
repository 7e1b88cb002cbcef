/*
 * Draws the ranked records around the start as a list whose rows offer to add their point to the
 * route. All state belongs to the parent: a row reports through `onAdd`, the header button through
 * `onRecommend`. Without candidates a notice takes the list's place and names the radius and the
 * kind of record. The rows are memoized, so the list stays cheap as long as the candidates keep
 * their identity from one render to the next.
 */
import {memo} from 'react'
import {Pressable, ScrollView, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvList} from '@/design/lists/DvList'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {usePageInsets} from '@/design/pages/usePageInsets'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {NearbyPoint} from '@/maps/geoService'
import {PointCard} from './PointCard'
import {nameOfPoint, RECOMMEND_COUNT} from './useNearbyRoute'
import {NEARBY_LIMIT} from './useRoutePlan'

interface NearbyListProps {
  candidates: NearbyPoint[]
  routeIds: Set<string>
  truncated: boolean
  /**
   * Goes only into the words of the empty notice; nothing is filtered by distance here.
   */
  radiusKm: number
  entityLabel: string
  onAdd: (point: NearbyPoint) => void
  onRecommend: () => void
}

export function NearbyList({candidates, routeIds, truncated, radiusKm, entityLabel, onAdd, onRecommend}: NearbyListProps) {
  const t = useT()
  const insets = usePageInsets(false)
  // A memoized row is skipped only while its props stay identical, and this handler is one of
  // them.
  const add = useRowHandler(onAdd)
  // The recommend button goes away together with the list, as there is nothing to choose from.
  if (candidates.length === 0) {
    return (
      <ScrollView>
        <DvEmpty icon="people-outline" title={t('map.route.emptyNearby', {km: radiusKm, entity: entityLabel})} />
      </ScrollView>
    )
  }
  return (
    <DvList
      listProps={{
        data: candidates,
        extraData: routeIds,
        keyExtractor: ({id}) => id,
        // Membership is worked out here and handed down as a boolean, so adding one stop alters
        // `added` for that row and the others can be skipped. `extraData` carries the set because
        // `data` itself stays the same when only the route changes.
        renderItem: ({item}) => <Candidate point={item} added={routeIds.has(item.id)} onAdd={add} />,
        contentContainerStyle: [insets, styles.list],
        ListHeaderComponent: (
          <DvButton variant="outlined" size="sm" onPress={onRecommend} style={styles.recommend}>
            {t('map.route.recommend', {count: RECOMMEND_COUNT})}
          </DvButton>
        ),
        ListFooterComponent: truncated ? (
          <DvText variant="caption" color="tertiary" style={styles.truncated}>
            {t('map.route.truncated', {limit: NEARBY_LIMIT})}
          </DvText>
        ) : null,
      }}
    />
  )
}

interface CandidateProps {
  point: NearbyPoint
  added: boolean
  onAdd: (point: NearbyPoint) => void
}

/** Its button is a plain one: the kit's costs too many views for two hundred rows. */
const Candidate = memo(function Candidate({point, added, onAdd}: CandidateProps) {
  const t = useT()
  const {primary, textTertiary} = useColors()
  const name = nameOfPoint(point)
  // The same words serve as the button's text, as the start of its spoken label and, once the
  // point is added, as the hint of the card.
  const label = t(added ? 'map.route.added' : 'map.route.add')
  return (
    <PointCard
      name={name}
      metres={point.distanceM}
      actions={added ? [] : [{label, run: () => onAdd(point)}]}
      hint={added ? label : undefined}
    >
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label}: ${name}`}
        disabled={added}
        onPress={() => onAdd(point)}
        style={({pressed}) => [styles.add, pressed && styles.pressed]}
      >
        <DvIcon name={added ? 'checkmark' : 'add'} size={18} color={added ? textTertiary : primary} />
        <DvText weight="semibold" color={added ? 'tertiary' : 'brand'}>
          {label}
        </DvText>
      </Pressable>
    </PointCard>
  )
})

const styles = StyleSheet.create({
  list: {paddingTop: tokens.spacing.sm},
  recommend: {marginBottom: tokens.spacing.sm},
  truncated: {textAlign: 'center'},
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.md,
  },
  pressed: {opacity: 0.6},
})
