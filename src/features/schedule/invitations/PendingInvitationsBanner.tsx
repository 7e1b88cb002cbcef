import {useIsFocused} from 'expo-router'
import {useState} from 'react'
import {Pressable, StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import type {CallOptions} from '@/core/http/apiClient'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {useRowHandler} from '@/design/lists/useRowHandler'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useLoaded} from '@/entity/loading/useLoaded'
import {useRefusedAction} from '@/entity/loading/useQuietRefresh'
import {listPendingInvitations} from '@/features/schedule/appointmentService'
import {useAppointmentPermissions} from '@/features/schedule/useAppointmentPermissions'
import {InvitationsSheet} from './InvitationsSheet'

const loadInvitations = async (options?: CallOptions) => (await listPendingInvitations(options)).items

/** The invitations that wait for an answer, loaded at each visit of the screen; without any it takes no room. */
export function PendingInvitationsBanner({style}: {style?: StyleProp<ViewStyle>}) {
  const t = useT()
  const styles = useStyles()
  const {warning} = useColors()
  const {canView} = useAppointmentPermissions()
  const isFocused = useIsFocused()
  const enabled = canView && isFocused
  const {data: rows = [], replace, refreshQuietly} = useLoaded('invitations', loadInvitations, {enabled, keepData: true})
  // One may have been withdrawn, or its answer stored all the same.
  useRefusedAction(enabled, refreshQuietly)
  const remove = useRowHandler((id: string) => replace(held => held?.filter(row => row.participantId !== id)))
  // The sheet is first drawn at a tap, which keeps it out of the app's start.
  const [sheet, setSheet] = useState<'unused' | 'open' | 'closed'>('unused')
  const isShown = canView && rows.length > 0
  if (!isShown && sheet !== 'unused') setSheet('unused')
  if (!isShown) return null

  const title = t('appointments.bannerPendingTitle', {count: rows.length})
  return (
    <>
      <Pressable role="button" onPress={() => setSheet('open')} style={({pressed}) => [styles.bar, style, pressed && styles.pressed]}>
        <DvIcon name="notifications" size={16} color={warning} />
        <DvText variant="caption" weight="semibold" numberOfLines={2} style={styles.title}>
          {title}
        </DvText>
        <DvText variant="caption" weight="semibold" color="brand">
          {t('appointments.bannerHandle')}
        </DvText>
      </Pressable>
      {sheet !== 'unused' && (
        <InvitationsSheet visible={sheet === 'open'} title={title} rows={rows} onAnswered={remove} onClose={() => setSheet('closed')} />
      )}
    </>
  )
}

const useStyles = themedStyles(colors => ({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: tokens.spacing.xs,
    borderRadius: tokens.radius.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.warning,
    backgroundColor: colors.warningBg,
  },
  pressed: {opacity: 0.85},
  title: {flex: 1},
}))
