import {useT} from '@/core/language/useT'
import {QuickFilterBanner} from '@/entity/filters/QuickFilterBanner'
import {useQuickFilterParam} from '@/entity/filters/useQuickFilterParam'
import type {LeadQuickFilter} from '@/features/leads/leadQuery'

const QUICK_FILTERS: LeadQuickFilter[] = ['overdue', 'pendingFollow']

interface LeadQuickFilterBannerProps {
  quickFilter?: LeadQuickFilter
  onLink: (quickFilter: LeadQuickFilter) => void
  onClear: () => void
}

/** Takes the quick filter that a link brings: here and not in the screen, so that the list doesn't listen to the navigation. */
export function LeadQuickFilterBanner({quickFilter, onLink, onClear}: LeadQuickFilterBannerProps) {
  const t = useT()
  useQuickFilterParam(QUICK_FILTERS, onLink)
  if (!quickFilter) return null
  const label = t('leads.quickFilterBanner', {label: t(`leads.quickFilter.${quickFilter}`)})
  return <QuickFilterBanner label={label} onClear={onClear} />
}
