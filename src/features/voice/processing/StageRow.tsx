import {Animated, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {ShareBar} from '@/design/content/ShareBar'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {usePulse} from '@/design/theme/usePulse'

const LABEL_COLORS = {pending: 'tertiary', active: 'title', done: 'primary'} as const
const MARK = 22

interface Props {
  label: string
  status: keyof typeof LABEL_COLORS
  /** From 0 to 1; shown, like the seconds, only while the stage is active. */
  progress: number
  remainSec: number
}

export function StageRow({label, status, progress, remainSec}: Props) {
  const t = useT()
  const {borderColor, success, primaryText} = useColors()
  const active = status === 'active'
  const percent = Math.round(progress * 100)
  return (
    <View>
      <View style={styles.line}>
        {status === 'pending' && <View style={[styles.mark, styles.ring, {borderColor}]} />}
        {active && <PulsingMark />}
        {status === 'done' && (
          <View style={[styles.mark, {backgroundColor: success}]}>
            <DvIcon name="checkmark" size={14} color={primaryText} />
          </View>
        )}
        <DvText color={LABEL_COLORS[status]} weight={active ? 'semibold' : 'regular'} style={styles.label}>
          {label}
        </DvText>
        <DvText variant="caption" color="secondary">
          {t(`voice.processing.status.${status}`)}
        </DvText>
      </View>
      {active && (
        <View style={styles.progress}>
          <ShareBar percent={percent} height={4} />
          <View style={styles.line}>
            <DvText size="xs" color="secondary" style={styles.percent}>{`${percent}%`}</DvText>
            <DvText size="xs" color="secondary">
              {t('voice.processing.eta', {sec: remainSec})}
            </DvText>
          </View>
        </View>
      )}
    </View>
  )
}

function PulsingMark() {
  const {primary} = useColors()
  const opacity = usePulse(0.4)
  return <Animated.View style={[styles.mark, {backgroundColor: primary, opacity}]} />
}

const styles = StyleSheet.create({
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: tokens.spacing.md},
  mark: {width: MARK, height: MARK, borderRadius: MARK / 2, alignItems: 'center', justifyContent: 'center'},
  ring: {borderWidth: 1.5},
  label: {flex: 1},
  progress: {gap: tokens.spacing.xs, marginTop: tokens.spacing.sm, marginStart: MARK + tokens.spacing.md},
  percent: {fontVariant: ['tabular-nums']},
})
