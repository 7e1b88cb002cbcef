import {router} from 'expo-router'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvCountBadge} from '@/design/content/DvCountBadge'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useSmallPhone} from '@/design/theme/useSmallPhone'
import type {NavModule} from '@/shell/navigation/navModules'
import {useModuleBadgeCounts} from '@/shell/navigation/bar/useModuleBadges'
import {useNavLayout} from '@/shell/navigation/arranging/useNavLayout'

const openEditor = () => router.navigate('/settings/nav-layout')

/** The modules that the person keeps at hand. */
export function HomeShortcuts() {
  const t = useT()
  const counts = useModuleBadgeCounts()
  const {homeShortcuts} = useNavLayout()
  if (homeShortcuts.length === 0) return null
  return (
    <DvCard padding="sm">
      <View style={styles.header}>
        <DvText role="heading" weight="semibold">
          {t('home.shortcuts.title')}
        </DvText>
        <Pressable onPress={openEditor} hitSlop={8} accessibilityRole="button">
          <DvText variant="caption" color="tertiary">
            {t('home.shortcuts.edit')}
          </DvText>
        </Pressable>
      </View>
      <View style={styles.grid}>
        {homeShortcuts.map(module => (
          <Shortcut key={module.key} module={module} count={counts[module.key]} />
        ))}
      </View>
    </DvCard>
  )
}

function Shortcut({module, count = 0}: {module: NavModule; count?: number}) {
  const t = useT()
  const {bgHover, bgActive, textSecondary} = useColors()
  const size = useSmallPhone() ? '2xs' : 'xs'
  const label = t(`more.moduleItems.${module.key}`)
  // A single word shrinks rather than break in its middle.
  const fit = label.includes(' ') ? {numberOfLines: 2} : {numberOfLines: 1, adjustsFontSizeToFit: true}
  return (
    <Pressable
      onPress={() => router.navigate(module.href)}
      accessibilityRole="button"
      android_ripple={{color: bgActive, borderless: true}}
      style={({pressed}) => [styles.item, pressed && styles.pressed]}
    >
      <View style={[styles.box, {backgroundColor: bgHover}]}>
        <DvIcon name={module.tabIconOutline} size={20} color={textSecondary} />
        <DvCountBadge count={count} style={styles.count} />
      </View>
      <DvText size={size} color="secondary" {...fit} style={styles.label}>
        {label}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: tokens.spacing.sm},
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  item: {width: '25%', alignItems: 'center', gap: tokens.spacing.xs, paddingVertical: tokens.spacing.sm},
  pressed: {opacity: 0.6},
  box: {width: 40, height: 40, borderRadius: tokens.radius.xl, alignItems: 'center', justifyContent: 'center'},
  count: {position: 'absolute', top: -6, end: -6},
  label: {width: '100%', maxWidth: 76, textAlign: 'center'},
})
