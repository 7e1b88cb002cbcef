import {StyleSheet, View} from 'react-native'

import type {TenantMembership} from '@/core/identity/currentUser'
import {getLabel} from '@/core/language/getLabel'
import {useRTL} from '@/core/language/useRTL'
import {useLanguage, useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useBackAction} from '@/design/layers/useBackAction'
import {useColors} from '@/design/theme/useColors'
import {ErrorLine} from '@/design/content/ErrorLine'
import type {SignIn} from './useSignIn'

export function WorkspacePicker({signIn, tenants}: {signIn: SignIn; tenants: TenantMembership[]}) {
  const t = useT()
  const {textTertiary} = useColors()
  const language = useLanguage()
  const {flex, textAlign} = useRTL()
  // It is a step of the same page: the phone would leave the app.
  useBackAction(true, () => {
    if (!signIn.busy) signIn.leaveChoice()
  })
  const captionOf = ({userName, roleName}: TenantMembership) =>
    [userName, getLabel(roleName, language)].filter(Boolean).join('·')
  return (
    <View style={styles.list}>
      {tenants.map(tenant => (
        <DvCard key={tenant.slug} disabled={signIn.busy} onPress={() => signIn.enterWorkspace(tenant.slug)}>
          <View style={[styles.row, {flexDirection: flex}]}>
            <View style={styles.names}>
              <DvText weight="semibold" style={{textAlign}}>
                {tenant.name}
              </DvText>
              <DvText variant="caption" color="secondary" style={{textAlign}}>
                {captionOf(tenant)}
              </DvText>
            </View>
            <DvIcon name="chevron-forward" size={20} color={textTertiary} />
          </View>
        </DvCard>
      ))}
      <ErrorLine message={signIn.message} />
      <DvButton variant="text" fullWidth disabled={signIn.busy} onPress={signIn.leaveChoice}>
        {t('auth.useAnotherAccount')}
      </DvButton>
    </View>
  )
}

const styles = StyleSheet.create({
  list: {gap: tokens.spacing.md},
  row: {alignItems: 'center', gap: tokens.spacing.md},
  names: {flex: 1, gap: 2},
})
