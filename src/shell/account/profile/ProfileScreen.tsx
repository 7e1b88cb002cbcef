import {useState} from 'react'
import {router, useLocalSearchParams} from 'expo-router'
import {StyleSheet, View} from 'react-native'

import {useAuthStore} from '@/core/identity/authStore'
import {useAction} from '@/core/feedback/useAction'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useOpening} from '@/design/sheets/useOpening'
import {ChangePasswordSheet} from './ChangePasswordSheet'
import {initialsOf} from './initialsOf'
import {ProfileEditSheet} from './ProfileEditSheet'
import {ActionRow, InfoRow} from './ProfileRows'
import {roleLabelOf} from './roleLabelOf'

export function ProfileScreen() {
  const t = useT()
  const language = useLanguage()
  const user = useAuthStore(state => state.user)
  const [refresh, refreshing] = useAction('profile.refresh', () => useAuthStore.getState().refreshUser())
  const [open, setOpen] = useState<'name' | 'password' | null>(null)

  // A link can lead straight to the password.
  const {sheet} = useLocalSearchParams<{sheet?: string}>()
  useOpening(sheet === 'password', () => setOpen('password'))

  function close() {
    setOpen(null)
    if (sheet) router.setParams({sheet: undefined})
  }

  return (
    <DvDetailPage
      title={t('profileCenter.title')}
      onRefresh={refresh}
      refreshing={refreshing}
      sheets={
        <>
          <ProfileEditSheet visible={open === 'name'} onClose={close} />
          <ChangePasswordSheet visible={open === 'password'} onClose={close} />
        </>
      }
    >
      <Person />
      <DvCard padding="none">
        <InfoRow label={t('profileCenter.role')} value={roleLabelOf(user?.role, language) ?? t('profileCenter.noRole')} />
        <InfoRow last label={t('profileCenter.tenant')} value={user?.tenant?.name || t('profileCenter.noTenant')} />
      </DvCard>
      <DvCard padding="none" style={styles.actions}>
        <ActionRow icon="create-outline" label={t('profileCenter.editProfile')} onPress={() => setOpen('name')} />
        <ActionRow
          last
          icon="lock-closed-outline"
          label={t('changePassword.title')}
          onPress={() => setOpen('password')}
        />
      </DvCard>
    </DvDetailPage>
  )
}

function Person() {
  const {infoBg} = useColors()
  const {name, email} = useAuthStore(state => state.user) ?? {}
  return (
    <DvCard padding="lg" style={styles.person}>
      <View aria-hidden style={[styles.avatar, {backgroundColor: infoBg}]}>
        <DvText variant="h1" color="brand">
          {initialsOf(name, email)}
        </DvText>
      </View>
      <View style={styles.names}>
        <DvText variant="subtitle" weight="bold" color="title" numberOfLines={1}>
          {name || email || '—'}
        </DvText>
        <DvText variant="caption" color="secondary" numberOfLines={1}>
          {email || '—'}
        </DvText>
      </View>
    </DvCard>
  )
}

const styles = StyleSheet.create({
  person: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.base},
  avatar: {width: 56, height: 56, borderRadius: 28, alignItems: 'center', justifyContent: 'center'},
  names: {flex: 1, gap: 2},
  actions: {overflow: 'hidden'},
})
