import {StyleSheet, View} from 'react-native'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {EmptyCaption} from '@/features/dashboard/cards/EmptyCaption'
import {FunnelMiniBar, type FunnelMiniBarProps} from './FunnelMiniBar'

interface TitledFunnel extends FunnelMiniBarProps {
  title: string
  /** There when its stages couldn't be loaded. */
  onRetry?: () => void
}

interface DualFunnelProps {
  left: TitledFunnel
  right: TitledFunnel
  loading?: boolean
  emptyText?: string
}

/** Two funnels, one above the other. */
export function DualFunnel({left, right, loading, emptyText}: DualFunnelProps) {
  if (loading) {
    return (
      <View style={styles.close}>
        <DvSkeleton height={120} />
        <DvSkeleton height={120} />
      </View>
    )
  }
  return (
    <View style={styles.apart}>
      {[left, right].map(({title, onRetry, ...funnel}, index) => (
        <View key={index} style={styles.close}>
          <DvText variant="caption" color="tertiary" role="heading" style={styles.title}>
            {title}
          </DvText>
          {funnel.stages.length > 0 ? <FunnelMiniBar {...funnel} /> : <EmptyCaption text={emptyText} onRetry={onRetry} />}
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  close: {gap: tokens.spacing.sm},
  apart: {gap: tokens.spacing.base},
  title: {textTransform: 'uppercase', letterSpacing: 0.4},
})
