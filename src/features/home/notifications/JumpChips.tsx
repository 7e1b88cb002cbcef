import {Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {TIME_GROUP_ORDER, type TimeGroupAnchor} from './timeGroups'

/** One link for each time group, to its heading in the list. */
export function JumpChips({anchors, onJump}: {anchors: TimeGroupAnchor[]; onJump: (index: number) => void}) {
  const t = useT()
  const styles = useStyles()
  return (
    <View style={styles.chips}>
      {TIME_GROUP_ORDER.map(group => {
        const anchor = anchors.find(other => other.group === group)
        const caption = t(`notifications.timeGroup.${group}`)
        return (
          <Pressable
            key={group}
            role="link"
            aria-label={`${caption} ${anchor?.count ?? 0}`}
            disabled={!anchor}
            hitSlop={4}
            onPress={() => anchor && onJump(anchor.index)}
            style={({pressed}) => [styles.chip, (pressed || !anchor) && styles.muted]}
          >
            <DvText variant="caption" size="xs" weight="medium" color="secondary">
              {caption}
            </DvText>
            {anchor && (
              <DvText variant="caption" size="xs" weight="semibold" color="brand">
                {anchor.count}
              </DvText>
            )}
          </Pressable>
        )
      })}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  chip: {
    flexDirection: 'row',
    gap: tokens.spacing.xs,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: tokens.radius.pill,
    borderWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.bgCard,
  },
  muted: {opacity: 0.5},
}))
