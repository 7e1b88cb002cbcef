import type {Href} from 'expo-router'
import type {IconName} from '@/design/content/DvIcon'

type NavGroup = 'daily' | 'pipeline' | 'fulfillment' | 'dispatch' | 'message'

/** What a workspace or a role must have for some modules to exist at all. */
export type NavGate =
  | 'none'
  | 'approvals'
  | 'salesReport'
  | 'partnerships'
  | 'dispatch'
  | 'myDispatch'
  | 'whatsappInbox'

type AccessRule = {entity: string; action: string} | {menu: string}

type Row = [
  key: string,
  tabIcon: string,
  href: Href,
  group: NavGroup,
  gate: NavGate,
  access: 'all' | readonly AccessRule[],
  /** The name of its screen among the tabs; without one it opens as a page over them. */
  routeName?: string,
]

const read = (...entities: string[]): AccessRule[] => entities.map(entity => ({entity, action: 'read'}))

const ROWS = [
  ['customers', 'people', '/(tabs)', 'daily', 'none', read('customers'), 'index'],
  ['leads', 'flash', '/leads', 'daily', 'none', read('leads'), 'leads'],
  ['schedule', 'calendar', '/schedule', 'daily', 'none', read('tasks'), 'schedule'],
  ['approvals', 'checkmark-circle', '/approvals', 'daily', 'approvals', 'all', 'approvals'],
  ['revisits', 'repeat', '/revisits', 'daily', 'none', read('revisits'), 'revisits'],
  ['dashboard', 'analytics', '/dashboard', 'daily', 'none', read('dashboard')],
  ['salesReport', 'newspaper', '/sales-report', 'daily', 'salesReport', 'all'],
  ['kpi', 'stats-chart', '/kpi', 'daily', 'none', [...read('kpiTargets', 'kpiAchievement'), {menu: 'kpiAchievement'}], 'kpi'],
  ['routePlan', 'navigate', '/map/route', 'daily', 'none', read('leads')],
  ['distributionMap', 'map', '/map/distribution', 'daily', 'none', read('leads')],
  ['checkinBoard', 'navigate-circle', '/map/checkin-board', 'daily', 'none', read('checkin')],
  ['opportunities', 'rocket', '/opportunities', 'pipeline', 'none', read('opportunities'), 'opportunities'],
  ['quotes', 'pricetag', '/quotes', 'pipeline', 'none', read('quotes'), 'quotes'],
  ['contracts', 'document-attach', '/contracts', 'fulfillment', 'none', read('contracts'), 'contracts'],
  ['orders', 'receipt', '/orders', 'fulfillment', 'none', read('orders'), 'orders'],
  ['partnerships', 'people-circle', '/partners', 'dispatch', 'partnerships', 'all', 'partners'],
  ['dispatch', 'paper-plane', '/dispatch', 'dispatch', 'dispatch', 'all', 'dispatch'],
  ['myDispatch', 'briefcase', '/my-dispatch', 'dispatch', 'myDispatch', 'all', 'my-dispatch'],
  ['notifications', 'notifications', '/notifications', 'message', 'none', 'all', 'notifications'],
  ['whatsapp', 'chatbubbles', '/whatsapp', 'message', 'whatsappInbox', read('inbox'), 'whatsapp'],
] as const satisfies readonly Row[]

export type NavModuleKey = (typeof ROWS)[number][0]

export interface NavModule {
  key: NavModuleKey
  tabIcon: IconName
  tabIconOutline: IconName
  href: Href
  routeName?: string
  presentation: 'tab' | 'fullscreen'
  group: NavGroup
  gate: NavGate
  /** Any one rule is enough. */
  access: 'all' | readonly AccessRule[]
}

/** The modules of the app, in the order in which every list shows them and in which they fill a free slot. */
export const NAV_MODULES: readonly NavModule[] = Object.freeze(
  ROWS.map(([key, tabIcon, href, group, gate, access, routeName]): NavModule => ({
    key,
    tabIcon,
    tabIconOutline: `${tabIcon}-outline`,
    href,
    routeName,
    presentation: routeName ? 'tab' : 'fullscreen',
    group,
    gate,
    access,
  })),
)

const NAV_GROUP_ORDER: readonly NavGroup[] = Object.freeze(['daily', 'pipeline', 'fulfillment', 'dispatch', 'message'])

const moduleOf = new Map<string, NavModule>(NAV_MODULES.map(module => [module.key, module]))

export const getNavModule = (key: string) => moduleOf.get(key)

export const isNavModuleKey = (key: string): key is NavModuleKey => moduleOf.has(key)

/** Groups without a module are left out. */
export const groupNavModules = (modules: readonly NavModule[]) =>
  NAV_GROUP_ORDER.map(group => ({group, items: modules.filter(module => module.group === group)})).filter(
    ({items}) => items.length > 0,
  )
