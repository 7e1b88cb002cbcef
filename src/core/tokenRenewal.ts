import {answerData} from '@/core/answerData'
import {isSuccess, send} from '@/core/httpTransport'
import {secureStorage} from '@/core/secureStorage'
import {currentSession, writeInSession} from '@/core/session'

/** "outdated": the session has ended or been replaced meanwhile, and nothing was touched. */
export type Renewal = 'renewed' | 'refused' | 'outdated'

let inFlight: {session: number; renewal: Promise<Renewal>} | undefined

/** Requests whose token has expired share one renewal. It fails only when the server gives no answer. */
export function renewAccessToken(session: number): Promise<Renewal> {
  if (inFlight?.session === session) return inFlight.renewal
  const renewal = renew(session).finally(() => {
    if (inFlight?.renewal === renewal) inFlight = undefined
  })
  inFlight = {session, renewal}
  return renewal
}

async function renew(session: number): Promise<Renewal> {
  if (session !== currentSession()) return 'outdated'
  const refreshToken = await secureStorage.getRefreshToken().catch(() => null)
  if (!refreshToken) return 'refused'
  const answer = await send({
    method: 'post',
    url: '/auth/refresh',
    data: {refresh_token: refreshToken},
    timeout: 10000,
  })
  const tokens = isSuccess(answer) ? answerData<{access_token?: string; refresh_token?: string}>(answer) : undefined
  if (!tokens?.access_token) return 'refused'
  return store(session, tokens.access_token, tokens.refresh_token)
}

async function store(session: number, accessToken: string, refreshToken?: string): Promise<Renewal> {
  try {
    const stored = await writeInSession(session, () =>
      refreshToken ? secureStorage.setTokens(accessToken, refreshToken) : secureStorage.setAccessToken(accessToken),
    )
    return stored ? 'renewed' : 'outdated'
  } catch {
    return 'refused'
  }
}
