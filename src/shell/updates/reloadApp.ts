import {restart} from '@/platform/restart'

/** Answers false when the app could not restart; after a restart nobody is left to hear the answer. */
export async function reloadApp() {
  try {
    await restart()
    return true
  } catch {
    return false
  }
}
