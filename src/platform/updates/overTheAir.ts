import {checkForUpdateAsync, fetchUpdateAsync, isEmbeddedLaunch, isEnabled, updateId} from 'expo-updates'
import {withPlainReason} from '@/platform/withPlainReason'

/** The service that replaces the app's code without a new package. */
export const overTheAir = {
  isEnabled: () => isEnabled && !__DEV__,
  /** None while the app runs the code that it was installed with. */
  runningUpdateId: isEmbeddedLaunch ? null : updateId,
  async findUpdate(): Promise<{createdAt?: string} | null> {
    const {isAvailable, manifest} = await withPlainReason(checkForUpdateAsync())
    if (!isAvailable) return null
    return {createdAt: 'createdAt' in manifest ? manifest.createdAt : undefined}
  },
  /** The next start runs the fetched update. */
  async fetchUpdate(): Promise<void> {
    await withPlainReason(fetchUpdateAsync())
  },
}
