import type {CurrentUser} from '@/core/identity/currentUser'
import {userHasPermission} from '@/core/identity/permissions'
import type {CustomerListScope} from '@/features/customers/customerService'
import {ACTION_REGISTRY, CLAIM, findAction, type ActionEntity, type CardActionDef} from './actionRegistry'
import type {CardActionPreference} from './cardActionPreferenceService'

/** What may be offered to a person. */
export interface PermsAdapter {
  has: (resource: string, action: string) => boolean
  tenantType?: string | null
  /** The keys of the actions that the screen can carry out; without it, all. */
  handled?: readonly string[]
}

type Actions = readonly CardActionDef[]
type Preference = CardActionPreference | null

export const buildPermsAdapter = (user: CurrentUser | null): PermsAdapter => ({
  has: (resource, action) => userHasPermission(user?.role, resource, action),
  tenantType: user?.tenant?.type,
})

const filterByScope = (actions: Actions, scope: CustomerListScope) =>
  actions.filter(action => action.availableInScopes.includes(scope))

const filterByPerm = (actions: Actions, {has}: PermsAdapter) =>
  actions.filter(({requiredPerm}) => !requiredPerm || has(requiredPerm.resource, requiredPerm.action))

/** What the saved order doesn't name comes last, in the default order. */
function sortByUserPreference(actions: Actions, preference: Preference) {
  const order = preference?.actionOrder ?? []
  const placeOf = ({key}: CardActionDef) => (order.includes(key) ? order.indexOf(key) : order.length)
  return [...actions].sort((one, other) => placeOf(one) - placeOf(other) || one.defaultOrder - other.defaultOrder)
}

export const getDefaultOrder = (entityType: ActionEntity) =>
  sortByUserPreference(ACTION_REGISTRY[entityType], null).map(action => action.key)

const pinPublicSeaPrimary = (actions: Actions) => [
  ...actions.filter(action => action.key === CLAIM),
  ...actions.filter(action => action.key !== CLAIM),
]

/** All that is offered, for the sheet of a held card and for a record's page. */
export function pickFullActions(
  entityType: ActionEntity,
  scope: CustomerListScope,
  adapter: PermsAdapter,
  preference: Preference,
) {
  const {tenantType, handled} = adapter
  const candidates = filterByPerm(filterByScope(ACTION_REGISTRY[entityType], scope), adapter)
    .filter(({availableInTenantTypes: types}) => !types || types.some(type => type === tenantType))
    .filter(({key}) => !handled || handled.includes(key))
  return pinPublicSeaPrimary(sortByUserPreference(candidates, preference))
}

/** The card's button. In the pool it is Claim, also without the right: the server refuses. */
export function resolvePrimaryAction(
  entityType: ActionEntity,
  scope: CustomerListScope,
  adapter: PermsAdapter,
  preference: Preference,
): CardActionDef | null {
  if (scope === 'publicSea') return findAction(entityType, CLAIM) ?? null
  const actions = pickFullActions(entityType, scope, adapter, preference)
  const harmless = actions.filter(action => !action.isDestructive)
  return harmless.find(action => action.key === preference?.primaryAction) ?? harmless[0] ?? actions[0] ?? null
}

export function pickSwipeActions(
  entityType: ActionEntity,
  scope: CustomerListScope,
  adapter: PermsAdapter,
  preference: Preference,
  most = 3,
) {
  const primary = resolvePrimaryAction(entityType, scope, adapter, preference)
  return pickFullActions(entityType, scope, adapter, preference)
    .filter(action => !action.isDestructive && action.key !== primary?.key)
    .slice(0, most)
}
