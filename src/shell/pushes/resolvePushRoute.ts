import {pathTo} from '@/core/http/path'
import {resolveNotificationRoute} from '@/shell/links/resolveNotificationRoute'

/** What the server puts into a message; every field may be missing. */
export interface PushPayload {
  type?: string
  conversationId?: string
  mobileRoute?: string
  entityType?: string
  entityId?: string
  route?: string
  customerId?: string
}

const CONVERSATIONS = new Map([
  ['whatsapp_conversation', '/whatsapp'],
  ['social_conversation', '/inbox/social'],
])

const OPEN_TO_THE_SERVER = [
  'leads',
  'customers',
  'opportunities',
  'dispatch',
  'my-dispatch',
  'partners',
  'schedule',
  'dashboard',
  'whatsapp',
  'inbox',
  'approvals',
  '(tabs)',
]

/** The page that a tapped message opens: the first that it names, else the home tab. */
export function resolvePushRoute(payload: PushPayload | null | undefined): string {
  const {type, conversationId, mobileRoute, entityType, entityId, route, customerId} = payload ?? {}
  const conversations = CONVERSATIONS.get(type ?? '')
  return (
    (conversations && pathTo(conversations, conversationId)) ||
    safeMobileRoute(mobileRoute) ||
    resolveNotificationRoute(entityType, entityId) ||
    safeMobileRoute(route) ||
    pathTo('/customers', customerId) ||
    '/(tabs)/home'
  )
}

/** The route, if a message may open it. */
export function safeMobileRoute(route: unknown): string | null {
  if (typeof route !== 'string' || !route.startsWith('/')) return null
  return isOpen(route) && isOpen(asTheRouterReadsIt(route)) ? route : null
}

const isOpen = (route: string) => OPEN_TO_THE_SERVER.includes(route.slice(1).split(/[/?#]/, 1)[0] ?? '')

/** "/leads/../settings" begins with "leads", yet it leads to the settings; so do its other spellings. */
function asTheRouterReadsIt(route: string): string {
  try {
    return new URL(route, 'file:').pathname
  } catch {
    return ''
  }
}
