import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {StatusTag} from '@/entity/status/StatusTag'
import type {ParticipantStatus} from '@/features/schedule/appointmentService'
import {PARTICIPANT_STATUSES} from './participantStatuses'
import type {InvitationAnswer} from './useInvitationAnswer'

interface InvitationBarProps {
  status: ParticipantStatus
  underWay?: InvitationAnswer
  onAnswer: (answer: InvitationAnswer) => void
}

/** Above an appointment that one is invited to: the two answers, or the one that was given. */
export function InvitationBar({status, underWay, onAnswer}: InvitationBarProps) {
  const t = useT()
  const styles = useStyles()
  const button = (answer: InvitationAnswer) => ({
    evenWidth: true,
    loading: underWay === answer,
    disabled: underWay !== undefined,
    onPress: () => onAnswer(answer),
  })
  return (
    <View style={styles.bar}>
      <DvText variant="caption" color="secondary">
        {t('appointments.inviteRespondTitle')}
      </DvText>
      {status === 'pending' ? (
        <View style={styles.buttons}>
          <DvButton {...button('accepted')}>{t('appointments.accept')}</DvButton>
          <DvButton {...button('declined')} variant="outlined">
            {t('appointments.decline')}
          </DvButton>
        </View>
      ) : (
        <StatusTag table={PARTICIPANT_STATUSES} status={status} />
      )}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  bar: {
    gap: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
    paddingVertical: tokens.spacing.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderColor,
    backgroundColor: colors.bgCard,
  },
  buttons: {flexDirection: 'row', gap: tokens.spacing.sm},
}))
