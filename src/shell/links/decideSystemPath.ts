import {secureStorage} from '@/core/device/secureStorage'
import {useAuthStore} from '@/core/identity/authStore'
import {messageOf} from '@/core/feedback/messageOf'
import {openInBrowser} from '@/platform/browser'
import {promptTenantMismatch} from './promptTenantMismatch'
import {resolveDeepLink} from './resolveDeepLink'

type SystemPathDecision =
  /** No link of ours. */
  | {kind: 'passthrough'}
  /** Seen to, here or later: nothing is to be opened now. */
  | {kind: 'swallow'}
  | {kind: 'navigate'; path: string}

/** What becomes of a link that the system hands to the app. It may open the browser, keep the link or ask. */
export async function decideSystemPath(url: string): Promise<SystemPathDecision> {
  const link = resolveDeepLink(url)
  if (!link) return {kind: 'passthrough'}
  if (link.kind === 'external') {
    await openInBrowser(link.url).catch(error => console.warn('[deep-link] open browser failed:', messageOf(error)))
    return {kind: 'swallow'}
  }

  const {isAuthenticated, user} = useAuthStore.getState()
  if (!isAuthenticated) {
    await secureStorage.setPendingDeepLink(url)
    return {kind: 'swallow'}
  }
  if (link.tenantId && user?.tenantId && link.tenantId !== user.tenantId) {
    await promptTenantMismatch(url, link.tenantId)
    return {kind: 'swallow'}
  }
  return {kind: 'navigate', path: link.href}
}
