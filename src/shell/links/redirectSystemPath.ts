import {messageOf} from '@/core/messageOf'
import {wasRestarted} from '@/platform/restart'
import {decideSystemPath} from './decideSystemPath'

interface SystemPath {
  path: string
  /** The app was started with it. */
  initial?: boolean
}

/** Sees every address that the system hands to the app, before any screen does. The router opens nothing for null. */
export async function redirectSystemPath({path, initial}: SystemPath): Promise<string | null> {
  try {
    // Whenever the app restarts itself, Android hands over the link that once opened it again.
    if (initial && (await wasRestarted())) return null
    const decision = await decideSystemPath(path)
    if (decision.kind === 'navigate') return decision.path
    return decision.kind === 'swallow' ? null : path
  } catch (error) {
    console.error('[native-intent] redirect failed', {path, message: messageOf(error)})
    return path
  }
}
