import {StyleSheet, View} from 'react-native'

import type {TenantMembership} from '@/core/currentUser'
import {getLabel} from '@/core/getLabel'
import {useRTL} from '@/core/useRTL'
import {useLanguage, useT} from '@/core/useT'
import {DvButton} from '@/design/DvButton'
import {DvCard} from '@/design/DvCard'
import {DvIcon} from '@/design/DvIcon'
import {DvText} from '@/design/DvText'
import {tokens} from '@/design/tokens'
import {useBackAction} from '@/design/useBackAction'
import {useColors} from '@/design/useColors'
import {ErrorLine} from './ErrorLine'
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
