import {ActivityIndicator, ScrollView, StyleSheet} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import type {TextKey, Translate} from '@/core/language/i18n'
import {useT} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton, type DvButtonProps} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useRecorderStore, type RecorderState} from '@/features/voice/recorder/useRecorderStore'
import {voiceRecorder} from '@/features/voice/recorder/voiceRecorder'
import {openAppSettings} from '@/platform/device/appSettings'

interface Exits {
  onClose: () => void
  onDiscard: () => void
}

type Action = {label: TextKey; run: () => unknown} & Pick<DvButtonProps, 'variant' | 'color'>

interface StateView {
  /** Without one it shows a spinner. */
  icon?: [IconName, 'danger' | 'warning' | 'textTertiary']
  title?: TextKey
  text?: string | null
  actions?: Action[]
}

function viewOf(state: RecorderState, t: Translate, {onClose, onDiscard}: Exits): StateView | null {
  const {phase, error, canRecordAgain, uploadPercent: percent} = state
  const retry: Action = {label: 'common.retry', run: retrying(voiceRecorder.start)}
  const leave: Action = {label: 'voice.recorder.waitInBackground', run: onClose, variant: 'outlined'}
  const discard: Action = {label: 'voice.recorder.discard', run: onDiscard, variant: 'text'}
  switch (phase) {
    case 'idle':
      if (!error) return {text: t('voice.recorder.preparing')}
      return {icon: ['alert-circle', 'danger'], title: 'voice.recorder.startFailedTitle', text: error, actions: [retry]}
    case 'permissions_denied':
      return {
        icon: ['mic-off', 'textTertiary'],
        title: 'voice.recorder.permTitle',
        text: t('voice.recorder.permBody'),
        // Back from the settings, the person is still on this view.
        actions: openAppSettings
          ? [{label: 'voice.recorder.openSettings', run: openAppSettings}, {...retry, variant: 'text'}]
          : [retry],
      }
    case 'stopping':
      return {text: t('voice.recorder.stopping')}
    case 'uploading':
      return {
        text: percent === null ? t('voice.recorder.uploading') : t('voice.recorder.uploadingPercent', {percent}),
        actions: [leave],
      }
    case 'waiting_result':
      return {title: 'voice.recorder.aiAnalyzing', text: t('voice.recorder.aiAnalyzingHint'), actions: [leave]}
    case 'silence_warning':
      return {
        icon: ['mic-off', 'warning'],
        title: 'voice.recorder.silentTitle',
        text: t('voice.recorder.silentBody'),
        actions: [{label: 'voice.recorder.uploadAnyway', run: voiceRecorder.uploadAnyway}, discard],
      }
    case 'upload_failed':
      return {
        icon: ['cloud-offline', 'warning'],
        title: 'voice.recorder.uploadFailed',
        text: error,
        actions: [{label: 'voice.recorder.retryUpload', run: retrying(voiceRecorder.retryUpload)}, discard],
      }
    case 'failed':
      return {
        icon: ['alert-circle', 'danger'],
        title: 'voice.recorder.processFailed',
        text: error,
        actions: canRecordAgain
          ? [{label: 'voice.recorder.recordAgain', run: voiceRecorder.start}, discard]
          : [{...discard, variant: 'contained', color: 'danger'}],
      }
    default:
      return null
  }
}

/** What the screen shows before and after the recording itself. */
export function RecorderStatesFallback(exits: Exits) {
  const t = useT()
  const colors = useColors()
  const view = viewOf(useRecorderStore(), t, exits)
  if (!view) return null
  const {icon, title, text, actions = []} = view
  return (
    <ScrollView contentContainerStyle={styles.view}>
      {icon ? (
        <DvIcon name={icon[0]} size={56} color={colors[icon[1]]} />
      ) : (
        <ActivityIndicator aria-hidden size="large" color={colors.primary} />
      )}
      {title && (
        <DvText variant="subtitle" color="title" role="heading" style={styles.centred}>
          {t(title)}
        </DvText>
      )}
      {text ? (
        <DvText color="secondary" style={[styles.centred, styles.text]}>
          {text}
        </DvText>
      ) : null}
      {actions.map(({label, run, ...look}) => (
        <DvButton key={label} {...look} onPress={() => void run()} style={styles.button}>
          {t(label)}
        </DvButton>
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  view: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: tokens.spacing.md, padding: tokens.spacing.xl},
  centred: {textAlign: 'center'},
  text: {marginBottom: tokens.spacing.sm},
  button: {minWidth: 200},
})
