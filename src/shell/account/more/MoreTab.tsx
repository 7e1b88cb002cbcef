import {useState} from 'react'
import {router} from 'expo-router'
import {ScrollView, StyleSheet} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {DvView} from '@/design/content/DvView'
import {tokens} from '@/design/theme/tokens'
import {groupNavModules} from '@/shell/navigation/navModules'
import {useModuleBadgeCounts} from '@/shell/navigation/bar/useModuleBadges'
import {useNavLayout} from '@/shell/navigation/arranging/useNavLayout'
import {CompanySwitchSheet} from './CompanySwitchSheet'
import {ProfileCard} from './ProfileCard'
import {SettingCard} from '@/shell/account/settings/SettingCard'
import {SettingRow} from '@/shell/account/settings/SettingRow'
import {useMyTenants} from './useMyTenants'

/** Everything that the bottom bar does not carry. */
export function MoreTab() {
  const t = useT()
  const {top} = useSafeAreaInsets()
  const {tenants, currentTenantId, hasMultiple} = useMyTenants()
  const [choosing, setChoosing] = useState(false)
  return (
    <DvView style={[styles.page, {paddingTop: top}]}>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <ProfileCard onSwitch={hasMultiple ? () => setChoosing(true) : undefined} />
        <ModuleGroups />
        <SettingCard title={t('more.settings')}>
          <SettingRow
            icon="apps-outline"
            iconTone="brand"
            title={t('navLayout.title')}
            subtitle={t('navLayout.entryHint')}
            showChevron
            onPress={() => router.navigate('/settings/nav-layout')}
          />
          <SettingRow
            icon="settings-outline"
            iconTone="brand"
            title={t('more.settings')}
            subtitle={t('more.settingsEntryHint')}
            showChevron
            onPress={() => router.navigate('/settings')}
          />
        </SettingCard>
      </ScrollView>
      {hasMultiple && (
        <CompanySwitchSheet
          visible={choosing}
          onClose={() => setChoosing(false)}
          tenants={tenants}
          currentTenantId={currentTenantId}
        />
      )}
    </DvView>
  )
}

function ModuleGroups() {
  const t = useT()
  const counts = useModuleBadgeCounts()
  const {availableModules, tabSlots} = useNavLayout()
  return groupNavModules(availableModules.filter(module => !tabSlots.includes(module))).map(({group, items}) => (
    <SettingCard key={group} title={t(`more.moduleGroups.${group}`)}>
      {items.map(({key, tabIconOutline, href}) => (
        <SettingRow
          key={key}
          icon={tabIconOutline}
          iconTone="brand"
          title={t(`more.moduleItems.${key}`)}
          count={counts[key]}
          showChevron
          onPress={() => router.navigate(href)}
        />
      ))}
    </SettingCard>
  ))
}

const styles = StyleSheet.create({
  page: {flex: 1},
  content: {gap: tokens.spacing.lg, padding: tokens.spacing.base, paddingBottom: tokens.spacing.xl},
})
