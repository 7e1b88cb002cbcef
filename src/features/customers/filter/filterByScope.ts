import {stripLocalKeys, withoutUnset} from '@/entity/filters/meaningfulEntries'
import type {CustomerListScope} from '@/features/customers/customerService'
import type {CustomerListFilter} from './customerFilter'

/** The conditions that hold in some scopes only. A filter keeps them when the scope changes, without effect. */
const SCOPES: {[Key in keyof CustomerListFilter]?: CustomerListScope[]} = {
  atRisk: ['my'],
  quickFilter: ['my'],
  ownerId: ['assigned'],
  dispatchFilter: ['my', 'assigned'],
  recentClaim: ['my', 'assigned'],
  importUpdated: ['my', 'assigned'],
  publicSeaDeptId: ['publicSea'],
}

export const holdsIn = (scope: CustomerListScope, key: keyof CustomerListFilter) => SCOPES[key]?.includes(scope) ?? true

function inScope(filter: CustomerListFilter, scope: CustomerListScope): CustomerListFilter {
  const entries = Object.entries(withoutUnset(filter))
  return Object.fromEntries(entries.filter(([key]) => holdsIn(scope, key as keyof CustomerListFilter)))
}

/** What the list is asked for. A switch that is off is left out, so that applying nothing loads nothing anew. */
export function queryOfFilter(filter: CustomerListFilter, scope: CustomerListScope): CustomerListFilter {
  return Object.fromEntries(Object.entries(stripLocalKeys(inScope(filter, scope))).filter(([, value]) => value))
}

/** What Apply makes of the sheet's draft: the scope's switches as on or off, and no quick filter. */
export function appliedFilter(draft: CustomerListFilter, scope: CustomerListScope): CustomerListFilter {
  const {atRisk = false, importUpdated = false} = draft
  return inScope({...draft, atRisk, importUpdated, quickFilter: undefined}, scope)
}

/** The number on the filter button. A quick filter counts wherever its banner shows: in every scope. */
export function countActiveFilters(filter: CustomerListFilter, scope: CustomerListScope): number {
  const query = queryOfFilter({...filter, quickFilter: undefined}, scope)
  const {createdAtMin, createdAtMax, lastFollowedAtMin, lastFollowedAtMax, dynamicFilters = {}, ...others} = query
  const once = [createdAtMin ?? createdAtMax, lastFollowedAtMin ?? lastFollowedAtMax, filter.quickFilter]
  return once.filter(Boolean).length + Object.keys(others).length + Object.keys(dynamicFilters).length
}
