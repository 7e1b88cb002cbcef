import {useEffect, useEffectEvent, useState} from 'react'
import {ActivityIndicator, ScrollView, StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {CountedInput} from '@/design/inputs/CountedInput'
import {useSubmit} from '@/design/inputs/useSubmit'
import {useKeyboardHeight} from '@/design/layers/useKeyboardHeight'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {formatDuration} from '@/features/voice/screen/recorderFormat'
import {RECORDER_NOTES_MAX_LEN} from '@/features/voice/voiceConstants'
import {useSoundPlayer} from '@/platform/sound/useSoundPlayer'
import {formatBytes, formatRecordedAt} from './uploadFormat'
import type {UploadDraft, VoiceUploadConfig} from './useVoiceUpload'

interface Props {
  draft: UploadDraft
  onDuration: (seconds: number) => void
  onSubmit: (config: VoiceUploadConfig) => unknown
}

export function ConfiguringView({draft, onDuration, onSubmit}: Props) {
  const t = useT()
  const language = useLanguage()
  const keyboard = useKeyboardHeight()
  const [recordedAt] = useState(() => draft.fileMtime ?? new Date())
  const [advanced, setAdvanced] = useState(false)
  const [notes, setNotes] = useState('')
  const probing = draft.durationSec === null

  const {duration} = useSoundPlayer(probing ? {uri: draft.uri} : null)
  const tellDuration = useEffectEvent(onDuration)
  useEffect(() => {
    if (duration > 0) tellDuration(duration)
  }, [duration])

  const submit = useSubmit(() => onSubmit({kind: 'ad_hoc', recordedAt, clientNotes: notes, clientLocale: language}))

  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={{marginBottom: keyboard}} contentContainerStyle={styles.body}>
      <FileCard draft={draft} />
      <DvButton variant="text" icon={advanced ? 'chevron-up' : 'chevron-down'} onPress={() => setAdvanced(!advanced)}>
        {t(advanced ? 'voice.upload.advancedHide' : 'voice.upload.advancedShow')}
      </DvButton>
      {advanced && (
        <DvCard style={styles.card}>
          <View style={styles.row}>
            <DvText color="secondary" style={styles.wide}>
              {t('voice.upload.recordedAt')}
            </DvText>
            <DvText>{formatRecordedAt(recordedAt, language)}</DvText>
          </View>
          <CountedInput
            label={t('voice.upload.notesLabel')}
            placeholder={t('voice.upload.notesPlaceholder')}
            limit={RECORDER_NOTES_MAX_LEN}
            value={notes}
            onChangeText={setNotes}
          />
        </DvCard>
      )}
      <DvText variant="caption" color="secondary" style={styles.hint}>
        {t('voice.upload.kindHint')}
      </DvText>
      <DvButton fullWidth size="lg" disabled={probing} onPress={submit}>
        {t(probing ? 'voice.upload.durationProbing' : 'voice.upload.startUpload')}
      </DvButton>
    </ScrollView>
  )
}

function FileCard({draft: {fileName, format, sizeBytes, durationSec}}: {draft: UploadDraft}) {
  const t = useT()
  const language = useLanguage()
  const {primary} = useColors()
  return (
    <DvCard style={styles.card}>
      <View style={styles.row}>
        <DvIcon name="musical-notes-outline" size={28} color={primary} />
        <View style={styles.wide}>
          <DvText weight="semibold" color="title" numberOfLines={1}>
            {fileName}
          </DvText>
          <DvText variant="caption" color="secondary">
            {dotted(language, format.toUpperCase(), formatBytes(sizeBytes, language))}
          </DvText>
        </View>
      </View>
      <View style={styles.row}>
        <DvText color="secondary" style={styles.wide}>
          {t('voice.upload.duration')}
        </DvText>
        {durationSec === null && <ActivityIndicator aria-hidden size="small" color={primary} />}
        <DvText>{durationSec === null ? t('voice.upload.durationProbing') : formatDuration(durationSec)}</DvText>
      </View>
    </DvCard>
  )
}

const styles = StyleSheet.create({
  body: {gap: tokens.spacing.md, padding: tokens.spacing.base},
  card: {gap: tokens.spacing.base},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md},
  wide: {flex: 1},
  hint: {textAlign: 'center'},
})
