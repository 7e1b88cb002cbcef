import {Fragment} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {PickSheetFrame} from '@/design/picking/PickSheetFrame'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {RegionOption} from '@/entity/fields/addressService'
import {labelText} from '@/entity/fields/labelText'
import {RegionList} from '@/entity/pickers/RegionList'
import {useRegionTrail} from '@/entity/pickers/useRegionTrail'

interface RegionFilterSheetProps {
  visible: boolean
  onClose: () => void
  /** What the filter holds already. */
  chosenNames: string[]
  /** With the place and those above it, from the country down. */
  onPick: (trail: RegionOption[]) => void
}

/** A filter often wants a whole country: here a name picks, and only the arrow beside it goes deeper. */
export function RegionFilterSheet({visible, onClose, chosenNames, onPick}: RegionFilterSheetProps) {
  const t = useT()
  const lang = useLanguage()
  const {textSecondary} = useColors()
  const {trail, level, canEnter, enter, backTo} = useRegionTrail(visible)

  function pick(regions: RegionOption[]) {
    onPick(regions)
    onClose()
  }

  return (
    <PickSheetFrame
      visible={visible}
      onClose={onClose}
      title={t('customers.filterRegion')}
      onConfirm={trail.length > 0 ? () => pick(trail) : undefined}
      confirmText={t('customers.filterRegionConfirmHere')}
    >
      <Crumbs names={[t('customers.filterRegionPickCountry'), ...trail.map(({label}) => labelText(label, lang))]} onPress={backTo} />
      <RegionList
        level={level}
        endOf={region => ({
          endButton: canEnter(region) && (
            <DvIconButton
              icon="chevron-forward"
              size={18}
              color={textSecondary}
              label={`${t('common.more')}: ${labelText(region.label, lang)}`}
              onPress={() => enter(region)}
            />
          ),
        })}
        onPick={region => pick([...trail, region])}
      />
      {chosenNames.length > 0 && (
        <DvText variant="caption" color="tertiary" numberOfLines={2} style={styles.chosen}>
          {dotted(lang, ...chosenNames)}
        </DvText>
      )}
    </PickSheetFrame>
  )
}

function Crumbs({names, onPress}: {names: string[]; onPress: (depth: number) => void}) {
  const {textTertiary} = useColors()
  return (
    <View style={styles.crumbs}>
      {names.map((name, depth) => {
        const isLast = depth === names.length - 1
        return (
          <Fragment key={depth}>
            {depth > 0 && <DvIcon name="chevron-forward" size={14} color={textTertiary} />}
            <Pressable accessibilityRole="button" hitSlop={6} onPress={() => onPress(depth)} style={styles.crumb}>
              <DvText variant="caption" color={isLast ? 'brand' : 'secondary'} weight={isLast ? 'semibold' : 'regular'}>
                {name}
              </DvText>
            </Pressable>
          </Fragment>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  crumbs: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: tokens.spacing.xs,
    paddingVertical: tokens.spacing.xs,
  },
  crumb: {maxWidth: '100%', paddingVertical: 6},
  // In a browser a text with a limit of lines gives way to the list, and would be cut off.
  chosen: {flexShrink: 0, marginVertical: tokens.spacing.sm},
})
