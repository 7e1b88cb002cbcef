import {LinearGradient} from 'expo-linear-gradient'
import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {ShareBar} from '@/design/content/ShareBar'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useRecorderStore} from '@/features/voice/recorder/useRecorderStore'
import {voiceRecorder} from '@/features/voice/recorder/voiceRecorder'
import {formatDuration, levelPercent} from './recorderFormat'

const GRADIENT = [tokens.colors.palette.primaryLight, tokens.colors.palette.primaryDeep] as const

/** The input's level, and under it the timer, pause and stop. */
export function RecorderControls() {
  const t = useT()
  const {primaryText, primary} = useColors()
  const paused = useRecorderStore(state => state.phase === 'paused')
  return (
    <View>
      <LevelBar />
      <View style={styles.bar}>
        <Timer />
        <Pressable
          role="button"
          aria-label={t(paused ? 'voice.recorder.resume' : 'voice.recorder.pauseAction')}
          onPress={() => void (paused ? voiceRecorder.resume() : voiceRecorder.pause())}
          style={({pressed}) => pressed && styles.pressed}
        >
          <LinearGradient colors={GRADIENT} start={{x: 0, y: 0}} end={{x: 1, y: 1}} style={styles.pause}>
            <DvIcon name={paused ? 'play' : 'pause'} size={26} color={primaryText} />
          </LinearGradient>
        </Pressable>
        <View style={styles.side}>
          <Pressable
            role="button"
            onPress={() => void voiceRecorder.stop()}
            style={({pressed}) => [styles.stop, {borderColor: primary}, pressed && styles.pressed]}
          >
            <DvText variant="caption" weight="semibold" color="title" style={styles.stopText}>
              {t('voice.recorder.finishLong')}
            </DvText>
          </Pressable>
        </View>
      </View>
    </View>
  )
}

function LevelBar() {
  const {warning, primary} = useColors()
  const percent = useRecorderStore(state => levelPercent(state.inputLevelDb))
  const silent = useRecorderStore(state => state.isInputSilent)
  return <ShareBar percent={percent} height={4} color={silent ? warning : primary} />
}

function Timer() {
  const t = useT()
  const seconds = useRecorderStore(state => state.durationSec)
  const n = useRecorderStore(state => state.segmentNo)
  return (
    <View style={styles.side}>
      <DvText variant="h2" color="title" role="timer" style={styles.digits}>
        {formatDuration(seconds)}
      </DvText>
      {n > 1 && (
        <DvText size="xs" color="secondary">
          {t('voice.recorder.segmentLabel', {n})}
        </DvText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
    paddingVertical: tokens.spacing.md,
  },
  side: {flex: 1, alignItems: 'flex-start'},
  digits: {fontVariant: ['tabular-nums']},
  pause: {width: 96, height: 52, borderRadius: tokens.radius.pill, alignItems: 'center', justifyContent: 'center'},
  stop: {
    alignSelf: 'flex-end',
    justifyContent: 'center',
    maxWidth: '100%',
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: tokens.radius.pill,
  },
  stopText: {textAlign: 'center', lineHeight: 16},
  pressed: {opacity: 0.7},
})
