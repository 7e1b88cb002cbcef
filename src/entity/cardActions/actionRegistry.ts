import type {RuntimeTranslate} from '@/core/language/i18n'
import type {CustomerListScope} from '@/features/customers/customerService'

/** Singular, unlike the keys of the card fields. */
export type ActionEntity = 'customer' | 'lead' | 'opportunity'

export interface CardActionDef {
  key: string
  /** Counts while the person has saved no order. */
  defaultOrder: number
  /** A token of `ioniconForAction`. */
  icon: string
  requiredPerm?: {resource: string; action: string}
  availableInScopes: readonly CustomerListScope[]
  /** Without it, for every kind of workspace. */
  availableInTenantTypes?: readonly string[]
  /** Never behind a swipe, and nobody can choose it for the card's button. */
  isDestructive: boolean
}

const POOL = ['publicSea'] as const
const OWNED = ['my', 'assigned'] as const
const ANYWHERE = [...OWNED, ...POOL] as const
const DESTRUCTIVE = {isDestructive: true}

const define = (
  key: string,
  defaultOrder: number,
  icon: string,
  [resource, action]: [resource: string, action: string],
  availableInScopes: readonly CustomerListScope[],
  more?: Partial<CardActionDef>,
): CardActionDef => ({
  key,
  defaultOrder,
  icon,
  requiredPerm: {resource, action},
  availableInScopes,
  isDestructive: false,
  ...more,
})

export const CLAIM = 'claimFromPublicSea'
const CUSTOMER_PUBLIC_SEA_PRIMARY_ACTION = define(CLAIM, 0, 'CircleCheck', ['customers', 'claim'], POOL)
const LEAD_PUBLIC_SEA_PRIMARY_ACTION = define(CLAIM, 0, 'CircleCheck', ['leads', 'claim'], POOL)

const CUSTOMER_ACTIONS = [
  CUSTOMER_PUBLIC_SEA_PRIMARY_ACTION,
  define('writeFollowup', 1, 'ChatLineRound', ['customers', 'update'], OWNED),
  define('addAppointment', 2, 'Calendar', ['customers', 'update'], OWNED),
  define('dispatchCustomer', 3, 'Promotion', ['dispatch', 'create'], OWNED, {availableInTenantTypes: ['provider']}),
  define('addTag', 4, 'CollectionTag', ['customers', 'update'], OWNED),
  define('shareCustomer', 5, 'Share', ['customers', 'read'], OWNED),
  define('editCustomer', 6, 'Edit', ['customers', 'update'], ANYWHERE),
  define('viewFollowupHistory', 7, 'Timer', ['customers', 'read'], ANYWHERE),
  define('releaseToPublicSea', 8, 'WaterDrop', ['customers', 'release'], OWNED, DESTRUCTIVE),
  define('transferOwner', 9, 'UserFilled', ['customers', 'transferOwner'], ANYWHERE),
  define('deleteCustomer', 10, 'Delete', ['customers', 'delete'], ANYWHERE, DESTRUCTIVE),
]

const LEAD_ACTIONS = [
  LEAD_PUBLIC_SEA_PRIMARY_ACTION,
  define('writeFollowup', 1, 'ChatLineRound', ['leads', 'update'], OWNED),
  define('editLead', 2, 'Edit', ['leads', 'update'], ANYWHERE),
  define('convertToCustomer', 3, 'Right', ['leads', 'convert'], OWNED),
  define('viewFollowupHistory', 4, 'Timer', ['leads', 'read'], ANYWHERE),
  define('transferOwner', 5, 'UserFilled', ['leads', 'transferOwner'], OWNED),
  define('assignFromPublicSea', 5, 'UserFilled', ['leads', 'assign'], POOL),
  define('releaseToPublicSea', 6, 'WaterDrop', ['leads', 'release'], OWNED, DESTRUCTIVE),
  define('deleteLead', 7, 'Delete', ['leads', 'delete'], ANYWHERE, DESTRUCTIVE),
]

const OPPORTUNITY_ACTIONS = [
  define('writeFollowup', 0, 'ChatLineRound', ['opportunities', 'update'], OWNED),
  define('changeStage', 1, 'Flag', ['opportunities', 'update'], OWNED),
  define('editOpportunity', 2, 'Edit', ['opportunities', 'update'], OWNED),
  define('viewFollowupHistory', 3, 'Timer', ['opportunities', 'read'], OWNED),
  define('transferOwner', 4, 'UserFilled', ['opportunities', 'assign'], OWNED),
  define('deleteOpportunity', 5, 'Delete', ['opportunities', 'delete'], OWNED, DESTRUCTIVE),
]

export const ACTION_REGISTRY: Record<ActionEntity, readonly CardActionDef[]> = {
  customer: CUSTOMER_ACTIONS,
  lead: LEAD_ACTIONS,
  opportunity: OPPORTUNITY_ACTIONS,
}

export const findAction = (entityType: ActionEntity, key: string) =>
  ACTION_REGISTRY[entityType].find(action => action.key === key)

export const isDestructive = (entityType: ActionEntity, key: string) =>
  findAction(entityType, key)?.isDestructive ?? false

export const isPublicSeaOnly = (entityType: ActionEntity, key: string) =>
  findAction(entityType, key)?.availableInScopes.every(scope => scope === 'publicSea') ?? false

export const actionLabelOf = (runtimeText: RuntimeTranslate, key: string) =>
  runtimeText(key === 'assignFromPublicSea' ? 'leads.action.assign' : `cardActions.actions.${key}`, key)
