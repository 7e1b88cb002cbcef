import {Pressable, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import type {IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'

export interface DetailBarAction {
  key: string
  label: string
  /** Shown only under More. */
  icon?: IconName
  onPress: () => void
}

interface BottomActionBarProps {
  /** Up to three buttons with More; the first is the filled one. */
  directActions: readonly DetailBarAction[]
  hasOverflow?: boolean
  onMore?: () => void
  /** Disables the whole bar. */
  actionLoading?: boolean
  /** The tab bar below it already keeps clear of the window's edge. */
  aboveTabs?: boolean
}

const LEAST_ROOM = 6

/** The row of buttons at the foot of a screen. A record's page takes `RecordActionBar`. */
export function BottomActionBar(props: BottomActionBarProps) {
  const {directActions, hasOverflow, onMore, actionLoading = false, aboveTabs = false} = props
  const t = useT()
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  const more = hasOverflow && onMore ? [{key: '__more', label: t('customerDetailDemo.bottom.more'), onPress: onMore}] : []
  return (
    <View role="toolbar" style={[styles.bar, {paddingBottom: Math.max(aboveTabs ? 0 : bottom, LEAST_ROOM)}]}>
      {[...directActions, ...more].map(({key, label, onPress}, index) => (
        <Pressable
          key={key}
          accessibilityRole="button"
          accessibilityLabel={label}
          disabled={actionLoading}
          hitSlop={{top: LEAST_ROOM, bottom: LEAST_ROOM}}
          onPress={() => onPress()}
          style={({pressed}) => [
            styles.button,
            index === 0 && styles.filled,
            pressed && (index === 0 ? styles.filledPressed : styles.pressed),
            actionLoading && styles.disabled,
          ]}
        >
          <DvText
            variant="caption"
            weight="semibold"
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.8}
            style={index === 0 && styles.filledLabel}
          >
            {label}
          </DvText>
        </Pressable>
      ))}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  bar: {
    flexDirection: 'row',
    gap: tokens.spacing.xs,
    paddingTop: LEAST_ROOM,
    paddingHorizontal: tokens.spacing.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.borderColor,
    backgroundColor: colors.bgCard,
    ...tokens.shadow.up,
  },
  button: {
    // A long label takes its room from a short one, such as More.
    flexGrow: 1,
    flexShrink: 1,
    minWidth: 64,
    minHeight: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: tokens.spacing.xs,
    borderRadius: tokens.radius.button,
  },
  filled: {backgroundColor: colors.primary},
  filledPressed: {backgroundColor: colors.primaryHover},
  filledLabel: {color: colors.primaryText},
  pressed: {backgroundColor: colors.bgHover},
  disabled: {opacity: 0.6},
}))
