import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useRTL} from '@/core/language/useRTL'
import {DvCard} from '@/design/content/DvCard'
import {DvSkeleton} from '@/design/content/DvSkeleton'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {EmptyCaption} from './EmptyCaption'
import {EndFigure} from './EndFigure'

export interface RankingRow {
  id: string
  name: string
  subtitle?: string
  value: string
  highlight?: boolean
}

export interface RankingCardProps {
  title: string
  /** The best comes first. */
  rows: readonly RankingRow[]
  loading?: boolean
  emptyText?: string
  /** There when the rows couldn't be loaded. */
  onRetry?: () => void
  maxRows?: number
  headerAction?: ReactNode
  width?: number
}

const MEDALS = ['🥇', '🥈', '🥉']
const rankLabel = (rank: number) => MEDALS[rank - 1] ?? String(rank)

export function RankingCard({title, rows, loading, emptyText, onRetry, maxRows = 10, headerAction, width}: RankingCardProps) {
  const {flex} = useRTL()
  return (
    <DvCard shadow="sm" style={[styles.card, {width}]}>
      <View style={[styles.header, {flexDirection: flex}]}>
        <DvText variant="caption" color="tertiary" numberOfLines={1} role="heading" style={styles.title}>
          {title}
        </DvText>
        {headerAction}
      </View>
      {loading && Array.from({length: 5}, (_, line) => <DvSkeleton key={line} height={20} style={styles.skeleton} />)}
      {!loading && rows.length === 0 && <EmptyCaption text={emptyText} onRetry={onRetry} />}
      {!loading && rows.slice(0, maxRows).map((row, index) => <Row key={index} row={row} rank={index + 1} />)}
    </DvCard>
  )
}

function Row({row, rank}: {row: RankingRow; rank: number}) {
  const {flex} = useRTL()
  const {bgHover} = useColors()
  return (
    <View accessible style={[styles.row, {flexDirection: flex}, row.highlight && {backgroundColor: bgHover}]}>
      <DvText color="secondary" style={styles.rank}>
        {rankLabel(rank)}
      </DvText>
      <View style={styles.names}>
        {/* The own row ends in "(You)", which a cut would take first. */}
        <DvText numberOfLines={row.highlight ? undefined : 1}>{row.name}</DvText>
        {Boolean(row.subtitle) && (
          <DvText variant="caption" color="tertiary" numberOfLines={1}>
            {row.subtitle}
          </DvText>
        )}
      </View>
      <EndFigure minWidth={56} weight="semibold" color="secondary">
        {row.value}
      </EndFigure>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {marginBottom: tokens.spacing.sm},
  header: {alignItems: 'center', gap: tokens.spacing.sm, marginBottom: tokens.spacing.sm},
  title: {flex: 1, textTransform: 'uppercase', letterSpacing: 0.5},
  skeleton: {marginVertical: 6},
  row: {alignItems: 'center', gap: tokens.spacing.xs, padding: 6, marginHorizontal: -6, borderRadius: tokens.radius.sm},
  rank: {width: 32, textAlign: 'center', fontVariant: ['tabular-nums']},
  names: {flex: 1},
})
