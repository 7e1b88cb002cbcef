import {useLanguage, useT} from '@/core/language/useT'
import {FigureChips} from './FigureChips'
import {figureText} from './reportFormat'
import type {ReportBottlenecks} from './salesReportService'

const KINDS = [
  ['publicUnclaimed', 'salesReport.bottleneck.publicUnclaimed'],
  ['claimedNotFollowedTotal', 'salesReport.bottleneck.claimedNotFollowed'],
  ['staleTotal', 'salesReport.bottleneck.stale'],
  ['stageOverdueTotal', 'salesReport.bottleneck.stageOverdue'],
] as const

export function Bottlenecks({bottlenecks, withStageOverdue}: {bottlenecks?: ReportBottlenecks | null; withStageOverdue?: boolean}) {
  const t = useT()
  const language = useLanguage()
  if (!bottlenecks) return null
  const kinds = KINDS.filter(([field]) => withStageOverdue || field !== 'stageOverdueTotal')
  return (
    <FigureChips
      chips={kinds.map(([field, label]) => {
        const count = Number(bottlenecks[field]) || 0
        return {label: t(label), value: figureText(count, language), color: count ? 'danger' : 'tertiary'}
      })}
    />
  )
}
