import {secureStorage} from '@/core/device/secureStorage'

const PENDING_MAX_AGE_MS = 30 * 60_000

let lastKept: Promise<unknown> = Promise.resolve()

/** Keeps a link until someone has signed in. */
export async function keepLink(url: string): Promise<void> {
  const kept = secureStorage.setPendingDeepLink(url)
  lastKept = kept.catch(() => undefined)
  await kept
}

/** The link to follow now, if any. The sign-in may end while the phone is still storing it. */
export async function takeWaitingLink(): Promise<string | null> {
  await lastKept
  return secureStorage.takePendingDeepLink(PENDING_MAX_AGE_MS)
}
