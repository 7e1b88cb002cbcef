import {Pressable, ScrollView, StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {spokenActions, type SpokenAction} from '@/design/lists/spokenActions'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {tokens} from '@/design/theme/tokens'
import {SteadyRows} from '@/entity/list/SteadyRows'
import type {PendingInvitation} from '@/features/schedule/appointmentService'
import {formatFullTime} from '@/features/schedule/appointmentTime'
import {openAppointment} from '@/features/schedule/openAppointment'
import {useInvitationAnswer} from './useInvitationAnswer'

interface InvitationsSheetProps {
  visible: boolean
  title: string
  rows: PendingInvitation[]
  onAnswered: (participantId: string) => void
  onClose: () => void
}

export function InvitationsSheet({rows, onAnswered, ...sheet}: InvitationsSheetProps) {
  const t = useT()
  const {respond, underWay} = useInvitationAnswer()
  const button = {size: 'sm', disabled: underWay !== null, style: styles.button} as const

  function open(id: string) {
    sheet.onClose()
    openAppointment({id})
  }

  return (
    <DvBottomSheet {...sheet} titleLines={2} maxHeight="80%">
      <ScrollView keyboardShouldPersistTaps="handled">
        <SteadyRows ids={rows.map(({participantId}) => participantId)}>
          {rows.map(({participantId, appointment}) => {
            const {id} = appointment
            const answered = () => onAnswered(participantId)
            const accept = {label: t('appointments.accept'), run: () => respond(id, 'accepted', answered)}
            const decline = {label: t('appointments.decline'), run: () => respond(id, 'declined', answered)}
            return (
              <View key={participantId} style={styles.row}>
                <Invitation appointment={appointment} answers={underWay ? [] : [accept, decline]} onPress={() => open(id)} />
                <View importantForAccessibility="no-hide-descendants" style={styles.answers}>
                  <DvButton {...button} loading={underWay?.id === id} onPress={accept.run}>
                    {accept.label}
                  </DvButton>
                  <DvButton {...button} variant="outlined" onPress={decline.run}>
                    {decline.label}
                  </DvButton>
                </View>
              </View>
            )
          })}
        </SteadyRows>
      </ScrollView>
    </DvBottomSheet>
  )
}

interface InvitationProps extends Pick<PendingInvitation, 'appointment'> {
  answers: SpokenAction[]
  onPress: () => void
}

function Invitation({appointment, answers, onPress}: InvitationProps) {
  const t = useT()
  const {subject, type, dueAt, startAt, creator, owner} = appointment
  const language = useLanguage()
  const time = formatFullTime(type === 'task' ? dueAt : startAt, language)
  const invitedBy = t('appointments.invitedBy', {name: creator?.name || owner?.name || ''})
  return (
    <Pressable
      role="button"
      onPress={onPress}
      {...spokenActions(answers)}
      style={({pressed}) => [styles.main, pressed && styles.pressed]}
    >
      <DvText weight="semibold" numberOfLines={1}>
        {subject || t('appointments.unnamed')}
      </DvText>
      <DvText variant="caption" color="tertiary" numberOfLines={1}>
        {dotted(language, time, invitedBy)}
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // On a phone the buttons go below the text, of which they would leave too little.
  row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: tokens.spacing.sm, paddingVertical: tokens.spacing.md},
  main: {flexGrow: 1, flexShrink: 1, flexBasis: 260},
  pressed: {opacity: 0.7},
  answers: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  button: {minWidth: 64},
})
