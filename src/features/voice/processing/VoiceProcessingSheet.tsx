import {ScrollView, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {goBack} from '@/design/pages/goBack'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {PROCESSING_STAGES} from './processingStages'
import {StageRow} from './StageRow'
import {useSimulatedProgress} from './useSimulatedProgress'

interface Props {
  mockProgress?: boolean
  /** The stage in progress; past the last one all are done. */
  controlledStageIdx?: number
  /** From 0 to 1. */
  controlledProgress?: number
  /** The simulated run has ended. */
  onComplete?: () => void
  onMinimize?: () => void
}

/** A whole page that tells how far the server is with a recording. */
export function VoiceProcessingSheet(props: Props) {
  const {mockProgress = true, controlledStageIdx, controlledProgress, onComplete, onMinimize = goBack} = props
  const t = useT()
  const {bgPage} = useColors()
  const {top, bottom} = useSafeAreaInsets()
  const simulated = useSimulatedProgress(mockProgress, onComplete)
  const stageIdx = controlledStageIdx ?? simulated.stageIdx
  const progress = controlledProgress ?? simulated.progress
  return (
    <View style={[styles.page, {backgroundColor: bgPage, paddingTop: top, paddingBottom: bottom}]}>
      <ScrollView contentContainerStyle={styles.body}>
        <View style={styles.texts}>
          <DvText variant="h2" weight="bold" color="title" role="heading">
            {t('voice.processing.title')}
          </DvText>
          <DvText variant="caption" color="secondary">
            {t('voice.processing.subtitle')}
          </DvText>
        </View>
        <View style={styles.stages}>
          {PROCESSING_STAGES.map(({key, labelKey, etaSec}, index) => (
            <StageRow
              key={key}
              label={t(labelKey)}
              status={index < stageIdx ? 'done' : index === stageIdx ? 'active' : 'pending'}
              progress={progress}
              remainSec={Math.max(Math.round(etaSec * (1 - progress)), 0)}
            />
          ))}
        </View>
        <View style={styles.texts}>
          <DvButton variant="outlined" fullWidth onPress={() => onMinimize()}>
            {t('voice.processing.minimize')}
          </DvButton>
          <DvText variant="caption" color="secondary" style={styles.hint}>
            {t('voice.processing.bottomHint')}
          </DvText>
        </View>
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1},
  body: {flexGrow: 1, gap: tokens.spacing['2xl'], padding: tokens.spacing.xl},
  texts: {gap: tokens.spacing.sm},
  stages: {flexGrow: 1, gap: tokens.spacing.xl},
  hint: {textAlign: 'center'},
})
