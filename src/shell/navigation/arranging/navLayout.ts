import {getNavModule, type NavModule, type NavModuleKey} from '@/shell/navigation/navModules'

/** How many places of the bottom bar are the person's own choice. */
const TAB_SLOT_COUNT = 2

/** How many shortcuts whoever has chosen none sees; those who choose may have any number. */
const HOME_SHORTCUT_COUNT = 4

const DEFAULT_HOME_SHORTCUTS: readonly NavModuleKey[] = Object.freeze([
  'leads',
  'schedule',
  'opportunities',
  'quotes',
  'orders',
  'contracts',
  'revisits',
  'dispatch',
])

interface InboxFeature {
  whatsappInbox: boolean
}

const getDefaultTabSlots = ({whatsappInbox}: InboxFeature): NavModuleKey[] => [
  'customers',
  whatsappInbox ? 'whatsapp' : 'notifications',
]

/** The first `limit` modules that these keys name, each once; unknown and unavailable ones are passed over. */
function pickModules(keys: readonly string[], available: readonly NavModule[], limit = Infinity): NavModule[] {
  const known = keys.map(getNavModule).filter(module => module !== undefined && available.includes(module))
  return [...new Set(known as NavModule[])].slice(0, limit)
}

/** Two modules, unless fewer are available. */
export function resolveTabSlots(
  saved: readonly string[] | null | undefined,
  available: readonly NavModule[],
  feature: InboxFeature,
): NavModule[] {
  const candidates = [...(saved ?? []), ...getDefaultTabSlots(feature), ...available.map(({key}) => key)]
  return pickModules(candidates, available, TAB_SLOT_COUNT)
}

/** The saved shortcuts, or the default ones when none of the saved is available; these leave out `exclude`. */
export function resolveHomeShortcutLayout(
  saved: readonly string[] | null | undefined,
  available: readonly NavModule[],
  exclude: readonly string[] = [],
): {modules: NavModule[]; usedDefault: boolean} {
  const chosen = pickModules(saved ?? [], available)
  if (chosen.length > 0) return {modules: chosen, usedDefault: false}
  const candidates = DEFAULT_HOME_SHORTCUTS.filter(key => !exclude.includes(key))
  return {modules: pickModules(candidates, available, HOME_SHORTCUT_COUNT), usedDefault: true}
}

export const resolveHomeShortcuts = (...args: Parameters<typeof resolveHomeShortcutLayout>) =>
  resolveHomeShortcutLayout(...args).modules
