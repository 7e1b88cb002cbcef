import {prepareForRestart} from '@/core/device/beforeRestart'
import {restart} from '@/platform/updates/restart'

/** Answers false when the app could not restart; after a restart nobody is left to hear the answer. */
export async function reloadApp() {
  try {
    await prepareForRestart()
    await restart()
    return true
  } catch {
    return false
  }
}
