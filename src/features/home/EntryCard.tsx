import {Pressable, View} from 'react-native'
import {cardSurface} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface EntryCardProps {
  icon: IconName
  title: string
  subtitle: string
  onPress: () => void
}

/** The way into another part of the app. */
export function EntryCard({icon, title, subtitle, onPress}: EntryCardProps) {
  const styles = useStyles()
  const {bgHover, textSecondary, textTertiary} = useColors()
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={title}
      android_ripple={{color: bgHover, alpha: 0.4, foreground: true}}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.iconBox}>
        <DvIcon name={icon} size={18} color={textSecondary} />
      </View>
      <View style={styles.texts}>
        <DvText weight="semibold" numberOfLines={1}>
          {title}
        </DvText>
        <DvText variant="caption" color="tertiary" numberOfLines={2}>
          {subtitle}
        </DvText>
      </View>
      <DvIcon name="chevron-forward" size={16} color={textTertiary} />
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  card: {
    ...cardSurface(colors, {padding: 'md'}),
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    overflow: 'hidden',
  },
  pressed: {opacity: 0.7},
  iconBox: {
    width: 36,
    height: 36,
    borderRadius: tokens.radius.lg,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.bgHover,
  },
  texts: {flex: 1},
}))
