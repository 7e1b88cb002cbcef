import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {CountedInput} from '@/design/inputs/CountedInput'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useRecorderStore} from '@/features/voice/recorder/useRecorderStore'
import {voiceRecorder} from '@/features/voice/recorder/voiceRecorder'
import {RECORDER_NOTES_MAX_LEN} from '@/features/voice/voiceConstants'

export function RecorderNotesSection() {
  const t = useT()
  const {borderColor, textSecondary} = useColors()
  const notes = useRecorderStore(state => state.notes)
  const [expanded, setExpanded] = useState(false)
  const label = t('voice.recorder.notesLabel')
  const hint = notes.trim() ? t('voice.recorder.notesEditExisting', {count: notes.length}) : t('voice.recorder.notesAddHint')
  return (
    <View style={[styles.section, {borderColor}]}>
      <Pressable
        role="button"
        aria-label={expanded ? label : hint}
        aria-expanded={expanded}
        onPress={() => setExpanded(!expanded)}
        style={styles.row}
      >
        {!expanded && <DvIcon name="add-circle-outline" size={18} color={textSecondary} />}
        <DvText variant="caption" color="secondary" style={styles.text}>
          {expanded ? label : hint}
        </DvText>
        <DvIcon name={expanded ? 'chevron-up' : 'chevron-down'} size={18} color={textSecondary} />
      </Pressable>
      {expanded && (
        <CountedInput
          value={notes}
          onChangeText={voiceRecorder.setNotes}
          limit={RECORDER_NOTES_MAX_LEN}
          numberOfLines={3}
          accessibilityLabel={label}
          placeholder={t('voice.recorder.notesPlaceholder')}
          style={styles.input}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: {borderTopWidth: StyleSheet.hairlineWidth, paddingHorizontal: tokens.spacing.base},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
  text: {flex: 1},
  input: {maxHeight: 120},
})
