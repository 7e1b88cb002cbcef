import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens, type ThemeColors} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {NativeCapability} from './nativeCapabilities'
import type {CapabilityRunState} from './useCapabilityRuns'

interface CapabilityCardProps {
  cap: NativeCapability
  state: CapabilityRunState
  onRun: () => void
}

function statusOf(state: CapabilityRunState): [icon: IconName, color: keyof ThemeColors] {
  if (state.phase === 'idle') return ['ellipse-outline', 'textTertiary']
  if (state.phase === 'running') return ['sync', 'textTertiary']
  if (state.phase === 'error') return ['close-circle', 'danger']
  return state.result.ok ? ['checkmark-circle', 'success'] : ['alert-circle', 'warning']
}

export function CapabilityCard({cap, state, onRun}: CapabilityCardProps) {
  const t = useT()
  const colors = useColors()
  const [statusIcon, statusColor] = statusOf(state)
  const optionalColors = {color: colors.warningText, backgroundColor: colors.warningBg}
  const running = state.phase === 'running'
  return (
    <DvCard style={styles.card}>
      <View style={styles.row}>
        <View style={[styles.badge, {backgroundColor: colors.infoBg}]}>
          <DvIcon name={cap.icon} size={20} color={colors.primary} />
        </View>
        <View style={styles.texts}>
          <View style={styles.titleRow}>
            <DvText weight="semibold" style={styles.title}>
              {t(`nativePoc.cap.${cap.key}.title`)}
            </DvText>
            {!cap.required && (
              <DvText size="xs" weight="medium" style={[styles.chip, optionalColors]}>
                {t('nativePoc.card.optional')}
              </DvText>
            )}
          </View>
          <DvText variant="caption" color="secondary">
            {t(`nativePoc.cap.${cap.key}.hint`)}
          </DvText>
        </View>
        <DvIcon name={statusIcon} size={22} color={colors[statusColor]} />
      </View>
      <View style={styles.row}>
        <DvText variant="caption" accessibilityLiveRegion="polite" style={styles.texts}>
          {messageIn(state) ?? t(running ? 'nativePoc.card.running' : 'nativePoc.card.idle')}
        </DvText>
        <DvButton variant="outlined" size="sm" icon={running ? 'sync' : 'play'} disabled={running} onPress={onRun}>
          {t(messageIn(state) === undefined ? 'nativePoc.card.run' : 'nativePoc.card.rerun')}
        </DvButton>
      </View>
    </DvCard>
  )
}

function messageIn(state: CapabilityRunState): string | undefined {
  if (state.phase === 'done') return state.result.message
  return state.phase === 'error' ? state.message : undefined
}

const styles = StyleSheet.create({
  card: {gap: tokens.spacing.md},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md},
  badge: {width: 40, height: 40, borderRadius: tokens.radius.lg, alignItems: 'center', justifyContent: 'center'},
  texts: {flex: 1, minWidth: 0},
  titleRow: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  title: {flexShrink: 1},
  chip: {paddingHorizontal: tokens.spacing.sm, borderRadius: tokens.radius.pill, overflow: 'hidden'},
})
