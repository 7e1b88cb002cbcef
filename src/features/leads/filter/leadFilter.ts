import type {CustomerListScope} from '@/features/customers/customerService'
import type {LeadListFilter} from '@/features/leads/leadQuery'

/** The number on the filter's button. */
export function countActiveLeadFilters(filter: LeadListFilter, scope: CustomerListScope) {
  return [
    filter.status,
    filter.source,
    filter.createdAtFrom || filter.createdAtTo,
    typeof filter.scoreMin === 'number' || typeof filter.scoreMax === 'number',
    filter.tagIds?.length,
    scope === 'publicSea' ? typeof filter.stayDurationMinDays === 'number' : filter.includeTerminal,
  ].filter(Boolean).length
}

/** What the sheet hands over. A switch that is off is an entry too, so the dropdown then stays at "All". */
export function appliedLeadFilter(draft: LeadListFilter, scope: CustomerListScope): LeadListFilter {
  const isPool = scope === 'publicSea'
  return {
    ...draft,
    includeTerminal: isPool ? undefined : Boolean(draft.includeTerminal),
    stayDurationMinDays: isPool ? draft.stayDurationMinDays : undefined,
    tagIds: draft.tagIds?.length ? draft.tagIds : undefined,
  }
}
