import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {WaNote} from '@/features/inbox/whatsappService'

/** An internal note among a chat's messages. */
export function NoteBox({note, label}: {note: WaNote; label: string}) {
  const styles = useStyles()
  const time = useRelativeTime(note.createdAt)
  return (
    <View style={styles.box}>
      <DvText variant="caption" weight="semibold" style={styles.label}>
        {label}
      </DvText>
      <DvText>{note.body}</DvText>
      <DvText size="2xs" color="secondary">
        {time}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  box: {
    alignSelf: 'center',
    width: '90%',
    marginVertical: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: tokens.spacing.sm,
    borderRadius: tokens.radius.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.warning,
    backgroundColor: colors.warningBg,
  },
  label: {color: colors.warningText},
}))
