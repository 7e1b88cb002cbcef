import {pathTo} from '@/core/http/path'

const ROUTE_BASES = new Map([
  ['lead', '/leads'],
  ['leads', '/leads'],
  ['customer', '/customers'],
  ['customers', '/customers'],
  ['opportunity', '/opportunities'],
  ['opportunities', '/opportunities'],
  ['quote', '/quotes'],
  ['quotes', '/quotes'],
  ['contract', '/contracts'],
  ['contracts', '/contracts'],
  ['order', '/orders'],
  ['orders', '/orders'],
  ['appointment', '/schedule'],
  ['appointments', '/schedule'],
  ['dispatch', '/dispatch'],
  ['partnership', '/partners'],
  ['partner', '/partners'],
  ['partners', '/partners'],
])

/** The page of the record that a notification or a search hit names; null when it has none. */
export function resolveNotificationRoute(
  entityType: string | null | undefined,
  entityId: string | number | null | undefined,
): string | null {
  const base = ROUTE_BASES.get(entityType ?? '')
  return base && entityId ? pathTo(base, entityId) : null
}
