import {secureStorage} from '@/core/device/secureStorage'
import {_clearEventBuffer} from '@/core/feedback/eventRing'
import {clearTraces} from '@/platform/device/traces'

let session = 0
let lastWrite: Promise<unknown> = Promise.resolve()

/**
 * The number of the present session. Every attempt to sign in and every sign-out begins another one, a renewed token
 * does not. What takes time remembers the number it began with, and acts in the end only if that is still the session.
 */
export const currentSession = () => session

export function beginSession(): number {
  session += 1
  return session
}

/**
 * Changes the stored sign-in, unless `owner` is no longer the session: then it answers false.
 * One change waits for the other, or a slow write of an old token could outlive the sign-out that follows it.
 */
export function writeInSession(owner: number, write: () => Promise<unknown>): Promise<boolean> {
  const written = lastWrite.then(async () => {
    if (owner !== session) return false
    await write()
    return true
  })
  lastWrite = written.catch(() => undefined)
  return written
}

/**
 * Waits for a change under way: a new session's first calls must not go out with the token of the old one.
 * A token that the phone can no longer decrypt counts as none, or not even a new sign-in could be sent.
 */
export const readAccessToken = () => lastWrite.then(secureStorage.getAccessToken).catch(() => null)

/** Ends `owner` and forgets its sign-in, with what the phone has of that person; false when it has ended before. */
export async function endSession(owner: number): Promise<boolean> {
  if (owner !== session) return false
  _clearEventBuffer()
  void clearTraces()
  try {
    await writeInSession(beginSession(), secureStorage.clear)
  } catch (error) {
    console.warn('[auth] the stored sign-in could not be deleted:', error)
  }
  return true
}
