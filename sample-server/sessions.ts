import {randomUUID} from 'node:crypto'
import type {Membership, Person, Workspace} from './people'

const ACCESS_MINUTES = 15
const REFRESH_DAYS = 30

/** Who is calling, and in which workspace. */
export interface Session {
  id: string
  person: Person
  workspace: Workspace
  membership: Membership
}

interface Ticket {
  session: Session
  expiresAt: number
}

/** Tokens as a real server keeps them: they run out, and a refresh token works once. */
export function createSessions(now: () => number) {
  const access = new Map<string, Ticket>()
  const refresh = new Map<string, Ticket>()

  const valid = (tickets: Map<string, Ticket>, token: string) => {
    const ticket = tickets.get(token)
    return ticket && ticket.expiresAt > now() ? ticket.session : null
  }
  const issue = (session: Session) => {
    const tokens = {access: `at_${randomUUID()}`, refresh: `rt_${randomUUID()}`}
    access.set(tokens.access, {session, expiresAt: now() + ACCESS_MINUTES * 60_000})
    refresh.set(tokens.refresh, {session, expiresAt: now() + REFRESH_DAYS * 86_400_000})
    return tokens
  }
  const closeWhere = (ends: (session: Session) => boolean) => {
    for (const tickets of [access, refresh]) {
      for (const [token, ticket] of tickets) if (ends(ticket.session)) tickets.delete(token)
    }
  }

  return {
    open: (person: Person, workspace: Workspace, membership: Membership) =>
      issue({id: randomUUID(), person, workspace, membership}),
    find: (accessToken: string) => valid(access, accessToken),
    renew(refreshToken: string) {
      const session = valid(refresh, refreshToken)
      refresh.delete(refreshToken)
      return session && issue(session)
    },
    close: (session: Session) => closeWhere(other => other.id === session.id),
    closeOthers: (session: Session) => closeWhere(other => other.person === session.person && other.id !== session.id),
    expireAccessTokens: () => access.clear(),
  }
}
