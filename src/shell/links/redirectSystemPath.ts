import {router, type Href} from 'expo-router'
import {messageOf} from '@/core/messageOf'
import {registerTestHandle} from '@/platform/crmTest'
import {decideSystemPath} from './decideSystemPath'

/** Sees every address that the system hands to the app, before any screen does. The router opens nothing for null. */
export async function redirectSystemPath({path}: {path: string}): Promise<string | null> {
  try {
    const decision = await decideSystemPath(path)
    if (decision.kind === 'navigate') return decision.path
    return decision.kind === 'swallow' ? null : path
  } catch (error) {
    console.error('[native-intent] redirect failed', {path, message: messageOf(error)})
    return path
  }
}

// A browser hands no links to the app: this does what the phone's system and the router do there.
registerTestHandle('openLink', async (url: string) => {
  const path = await redirectSystemPath({path: url})
  if (path?.startsWith('/')) router.navigate(path as Href)
})
