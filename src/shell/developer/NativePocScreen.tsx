import {ScrollView, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvText} from '@/design/content/DvText'
import {goBack} from '@/design/pages/goBack'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {CapabilityCard} from './CapabilityCard'
import {nativeCapabilities} from './nativeCapabilities'
import {useCapabilityRuns} from './useCapabilityRuns'

/** Tries on this very phone what the app needs of it. */
export function NativePocScreen() {
  const t = useT()
  const {bgPage, textTertiary} = useColors()
  const {top, bottom} = useSafeAreaInsets()
  const runs = useCapabilityRuns()
  return (
    <View style={[styles.page, {backgroundColor: bgPage, paddingTop: top}]}>
      <TopBar />
      <ScrollView contentContainerStyle={[styles.content, {paddingBottom: bottom + tokens.spacing.base}]}>
        <Summary runs={runs} />
        {nativeCapabilities.map(capability => (
          <CapabilityCard
            key={capability.key}
            cap={capability}
            state={runs.stateOf(capability)}
            onRun={() => void runs.runCapability(capability)}
          />
        ))}
        <View style={styles.hint}>
          <DvIcon name="information-circle-outline" size={16} color={textTertiary} />
          <DvText variant="caption" color="tertiary" style={styles.fill}>
            {t('nativePoc.rebuildHint')}
          </DvText>
        </View>
      </ScrollView>
    </View>
  )
}

function TopBar() {
  const t = useT()
  return (
    <View style={styles.topBar}>
      <DvIconButton icon="chevron-back" size={24} label={t('common.back')} onPress={goBack} />
      <View style={styles.fill}>
        <DvText role="heading" weight="semibold" size="lg" style={styles.centred}>
          {t('nativePoc.title')}
        </DvText>
        <DvText variant="caption" color="tertiary" style={styles.centred}>
          {t('nativePoc.subtitle')}
        </DvText>
      </View>
      <View style={styles.balance} />
    </View>
  )
}

function Summary({runs: {required, optional, runAll, runningAll}}: {runs: ReturnType<typeof useCapabilityRuns>}) {
  const t = useT()
  const allPassed = required.passed === required.total
  return (
    <DvCard style={styles.summary}>
      <View style={styles.count}>
        <DvText>{t('nativePoc.summary.required')}</DvText>
        <DvText weight="semibold" color={allPassed ? 'success' : 'primary'} style={styles.digits}>
          {required.passed} / {required.total}
        </DvText>
      </View>
      <View style={styles.count}>
        <DvText color="tertiary">{t('nativePoc.summary.optional')}</DvText>
        <DvText color="tertiary" style={styles.digits}>
          {optional.passed} / {optional.total}
        </DvText>
      </View>
      <DvText variant="caption" color="tertiary">
        {t('nativePoc.summary.gate')}
      </DvText>
      <DvButton
        icon="play-circle"
        disabled={runningAll}
        onPress={() => void runAll()}
        style={runningAll && styles.dimmed}
      >
        {t(runningAll ? 'nativePoc.runningAll' : 'nativePoc.runAll')}
      </DvButton>
    </DvCard>
  )
}

const styles = StyleSheet.create({
  page: {flex: 1},
  fill: {flex: 1},
  topBar: {flexDirection: 'row', alignItems: 'center', padding: tokens.spacing.xs},
  balance: {width: tokens.touchTarget.min},
  centred: {textAlign: 'center'},
  content: {gap: tokens.spacing.md, padding: tokens.spacing.base},
  summary: {gap: tokens.spacing.sm},
  count: {flexDirection: 'row', justifyContent: 'space-between'},
  digits: {fontVariant: ['tabular-nums']},
  dimmed: {opacity: 0.6},
  hint: {flexDirection: 'row', gap: tokens.spacing.sm},
})
