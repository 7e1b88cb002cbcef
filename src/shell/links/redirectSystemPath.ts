import {messageOf} from '@/core/messageOf'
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
