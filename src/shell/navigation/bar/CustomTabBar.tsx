import type {ComponentProps} from 'react'
import {router} from 'expo-router'
import type {Tabs} from 'expo-router/js-tabs'
import {StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {shadowStyle, tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {CenterRecordingFAB} from './CenterRecordingFAB'
import type {NavModule} from '@/shell/navigation/navModules'
import {TabBarItem} from './TabBarItem'
import {useFreshModuleBadges, useModuleBadgeCounts} from './useModuleBadges'
import {useNavLayout} from '@/shell/navigation/arranging/useNavLayout'

type TabBarProps = Parameters<NonNullable<ComponentProps<typeof Tabs>['tabBar']>>[0]

const openRecordings = () => router.navigate('/recordings')
const openRecorder = () => router.navigate({pathname: '/voice-recorder', params: {mode: 'quick'}})

/** Home, a module, the record button, a module, More. */
export function CustomTabBar({state, navigation}: TabBarProps) {
  const t = useT()
  const colors = useColors()
  const {bottom} = useSafeAreaInsets()
  const [first, second] = useNavLayout().tabSlots
  useFreshModuleBadges()

  const current = state.routes[state.index]
  const open = (name: string) => {
    const route = state.routes.find(each => each.name === name)
    if (!route) return
    const event = navigation.emit({type: 'tabPress', target: route.key, canPreventDefault: true})
    if (route !== current && !event.defaultPrevented) navigation.navigate(route.name, route.params)
  }
  const fixedItem = (name: 'home' | 'more', icon: 'home' | 'grid') => (
    <TabBarItem
      icon={icon}
      iconOutline={`${icon}-outline`}
      label={t(`tabs.${name}`)}
      focused={current?.name === name}
      onPress={() => open(name)}
      testID={`tabbar-item-${name}`}
    />
  )
  const padding = Math.max(bottom, tokens.spacing.base)
  const surface = {backgroundColor: colors.bgCard, borderTopColor: colors.borderColorLight}
  return (
    <View style={styles.outer}>
      <View style={[styles.bar, surface, shadowStyle('up'), {height: BAR_HEIGHT + padding, paddingBottom: padding}]}>
        {/* A list of tabs holds nothing else, so there is one on each side of the record button. */}
        <View accessibilityRole="tablist" style={[styles.tabs, {flex: first ? 2 : 1}]}>
          {fixedItem('home', 'home')}
          {first && <ModuleItem module={first} current={current?.name} onOpenTab={open} />}
        </View>
        <View style={styles.centre}>
          <CenterRecordingFAB label={t('tabs.voiceRecord')} onPress={openRecordings} onLongPress={openRecorder} />
        </View>
        <View accessibilityRole="tablist" style={[styles.tabs, {flex: second ? 2 : 1}]}>
          {second && <ModuleItem module={second} current={current?.name} onOpenTab={open} />}
          {fixedItem('more', 'grid')}
        </View>
      </View>
    </View>
  )
}

interface ModuleItemProps {
  module: NavModule
  /** The name of the tab that is shown. */
  current?: string
  onOpenTab: (name: string) => void
}

/** Follows its count by itself, so that a new one redraws this item alone. */
function ModuleItem({module, current, onOpenTab}: ModuleItemProps) {
  const t = useT()
  const counts = useModuleBadgeCounts()
  const {key, tabIcon, tabIconOutline, href, routeName} = module
  return (
    <TabBarItem
      icon={tabIcon}
      iconOutline={tabIconOutline}
      label={t(`more.moduleItems.${key}`)}
      focused={routeName !== undefined && routeName === current}
      onPress={() => (routeName ? onOpenTab(routeName) : router.navigate(href))}
      testID={`tabbar-item-${key}`}
      badgeCount={counts[key]}
    />
  )
}

const BAR_HEIGHT = 48

const styles = StyleSheet.create({
  outer: {pointerEvents: 'box-none'},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: tokens.spacing.xs,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  tabs: {flexDirection: 'row', alignItems: 'center'},
  centre: {flex: 1, alignItems: 'center'},
})
