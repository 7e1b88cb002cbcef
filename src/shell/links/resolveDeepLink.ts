import {pathTo} from '@/core/http/path'
import {settings} from '@/platform/settings'

/** Where a link to our own server leads; null for any other link. */
type DeepLinkResolution =
  | {kind: 'route'; href: string; tenantId: string | null}
  | {kind: 'external'; url: string}
  | null

interface DeepLinkRoute {
  web: string
  detail: string
  list: string
  /** The web shows some records on their list: this parameter names the record. */
  idFromQuery?: string
}

const DEEP_LINK_HOSTS = [new URL(settings.apiBaseUrl).hostname]

/** For customers without an account, so never for the app. */
const ALWAYS_EXTERNAL = ['/quotes/view']
/** No link of ours comes near it. */
const MAX_LENGTH = 2000
const ID = /^[A-Za-z0-9_-]{1,64}$/

/** The first that fits counts. */
const DEEP_LINK_ROUTES: DeepLinkRoute[] = [
  {web: '/approvals/requests', detail: '/approvals', list: '/(tabs)/approvals'},
  {web: '/crm/my-dispatches', detail: '/my-dispatch', list: '/(tabs)/my-dispatch', idFromQuery: 'highlight'},
  {web: '/crm/dispatches', detail: '/dispatch', list: '/(tabs)/dispatch', idFromQuery: 'highlight'},
  {web: '/leads', detail: '/leads', list: '/(tabs)/leads'},
  {web: '/customers', detail: '/customers', list: '/(tabs)'},
  {web: '/opportunities', detail: '/opportunities', list: '/(tabs)/opportunities'},
  {web: '/quotes', detail: '/quotes', list: '/(tabs)/quotes'},
  {web: '/orders', detail: '/orders', list: '/(tabs)/orders'},
  {web: '/contracts', detail: '/contracts', list: '/(tabs)/contracts'},
  {web: '/appointments', detail: '/schedule', list: '/(tabs)/schedule'},
]

export function resolveDeepLink(url: string): DeepLinkResolution {
  const link = url.length <= MAX_LENGTH ? parseUrl(url) : null
  if (!link || !/^https?:$/.test(link.protocol) || !DEEP_LINK_HOSTS.includes(link.hostname)) return null

  const path = normalizePath(link.pathname)
  const route = DEEP_LINK_ROUTES.find(({web}) => path === web || path.startsWith(`${web}/`))
  if (!route || ALWAYS_EXTERNAL.includes(path)) return {kind: 'external', url}

  const queryId = route.idFromQuery && link.searchParams.get(route.idFromQuery)
  const id = path.slice(route.web.length + 1) || queryId
  const href = !id ? route.list : ID.test(id) ? pathTo(route.detail, id) : null
  if (!href) return {kind: 'external', url}
  return {kind: 'route', href, tenantId: link.searchParams.get('tenant') || null}
}

const normalizePath = (path: string) => path.replace(/(.)\/+$/, '$1')

function parseUrl(text: string): URL | null {
  try {
    return new URL(text)
  } catch {
    return null
  }
}
