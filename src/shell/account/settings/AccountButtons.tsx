import {StyleSheet, View} from 'react-native'

import {useAuthStore} from '@/core/identity/authStore'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'

/** Ways out: of the session, and for good. Both ask first. */
export function AccountButtons() {
  const t = useT()
  const [signOut, signingOut] = useAction('auth.logout', () => useAuthStore.getState().logout())
  const [requestDeletion, requesting] = useAction(
    'auth.deleteAccount',
    async () => {
      const {processingDays} = await useAuthStore.getState().requestAccountDeletion()
      const message = t('auth.deleteAccount.submitted', {days: processingDays})
      showToast({message, kind: 'success', durationMs: 5000})
    },
    {message: t('auth.deleteAccount.failed')},
  )

  const askToSignOut = () =>
    showConfirm({
      title: t('auth.logoutConfirmTitle'),
      body: t('auth.logoutConfirmBody'),
      confirmText: t('auth.logout'),
      cancelText: t('common.cancel'),
      destructive: true,
      onConfirm: signOut,
    })
  const askToDelete = () =>
    showConfirm({
      title: t('auth.deleteAccount.confirmTitle'),
      body: t('auth.deleteAccount.confirmBody'),
      confirmText: t('auth.deleteAccount.confirm'),
      cancelText: t('common.cancel'),
      destructive: true,
      onConfirm: requestDeletion,
    })

  const look = {variant: 'text', size: 'sm', labelStyle: styles.label} as const
  return (
    <View style={styles.buttons}>
      <DvButton {...look} loading={signingOut} disabled={signingOut} onPress={askToSignOut}>
        {t('auth.logout')}
      </DvButton>
      <DvButton {...look} color="danger" loading={requesting} disabled={requesting} onPress={askToDelete}>
        {t('auth.deleteAccount.entry')}
      </DvButton>
    </View>
  )
}

const styles = StyleSheet.create({
  buttons: {alignItems: 'center', marginTop: tokens.spacing.sm},
  label: {fontSize: tokens.fontSize.sm, fontWeight: tokens.fontWeight.regular},
})
