import {ApiError} from '@/core/http/ApiError'

/** Codes such as "MISSING_TOKEN" are for the program, not for people. */
const MARKER = /^[A-Z_]+$/

/** What to tell someone whose sign-in, registration or code request failed. */
export function extractAuthMessage(error: unknown, fallback: string): string {
  if (error instanceof ApiError) {
    // Without a session, "session expired" would be nonsense: a refused sign-in is told in the server's words.
    return (error.status === 401 ? error.serverMessage : error.friendlyMessage) || fallback
  }
  return error instanceof Error && error.message && !MARKER.test(error.message) ? error.message : fallback
}
