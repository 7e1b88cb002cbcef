import {randomInt, randomUUID} from 'node:crypto'
import {Hono} from 'hono'
import type {CurrentUser, TenantMembership} from '@/core/identity/currentUser'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import {languageOf} from '../messages'
import {administrator, type Membership, type Person, type Workspace} from '../people'
import type {Session} from '../sessions'
import type {World} from '../world'

const DELETION_DAYS = 7
const CHOICE_MINUTES = 10

const isGoodPassword = (text: string) => text.length >= 8 && /[A-Za-z]/.test(text) && /[0-9]/.test(text)

function isTimeZone(name: string): boolean {
  try {
    return !!new Intl.DateTimeFormat('en', {timeZone: name})
  } catch {
    return false
  }
}

const userOf = ({person, workspace, membership}: Omit<Session, 'id'>): CurrentUser => {
  const {features, providerId, isNew, ...tenant} = workspace
  return {
    id: person.id,
    name: membership.name,
    email: person.email,
    tenantId: tenant.id,
    role: membership.role,
    preferredLanguage: person.preferredLanguage,
    providerContext: providerId ? {providerId} : null,
    features,
    tenant,
  }
}

/** Signing in and out, registering, and what belongs to the account itself. */
export function authRoutes(world: World) {
  const choices = new Map<string, {person: Person; expiresAt: number}>()

  const personWith = (email: string) => world.people.find(person => person.email === email.trim().toLowerCase())
  const workspaceOf = (membership: Membership) =>
    world.workspaces.find(workspace => workspace.id === membership.workspaceId) as Workspace

  const membershipsOf = (person: Person): TenantMembership[] =>
    person.memberships.map(membership => {
      const {id, slug, name} = workspaceOf(membership)
      return {tenantId: id, slug, name, roleName: membership.role.name, userName: membership.name}
    })

  const enter = (person: Person, slug: string) => {
    const membership = person.memberships.find(item => workspaceOf(item).slug === slug)
    if (!membership) throw new Refusal(403, 'noSuchWorkspace')
    const workspace = workspaceOf(membership)
    const tokens = world.sessions.open(person, workspace, membership)
    return {token: tokens.access, refreshToken: tokens.refresh, user: userOf({person, workspace, membership})}
  }

  const freeSlug = (name: string) => {
    const base =
      name
        .toLowerCase()
        .replace(/[^a-z0-9]+/g, '-')
        .replace(/^-|-$/g, '') || 'workspace'
    const taken = (slug: string) => world.workspaces.some(workspace => workspace.slug === slug)
    let slug = base
    for (let i = 2; taken(slug); i++) slug = `${base}-${i}`
    return slug
  }

  return new Hono<Env>()
    .post('/login', async c => {
      const body = await bodyOf(c)
      if (body.selectToken) {
        const {email, tenant, selectToken} = requiredTexts(body, 'email', 'tenant', 'selectToken')
        const choice = choices.get(selectToken)
        if (!choice || choice.expiresAt <= world.now() || choice.person !== personWith(email)) {
          throw new Refusal(401, 'selectAgain')
        }
        return ok(c, enter(choice.person, tenant))
      }
      const {email, password} = requiredTexts(body, 'email', 'password')
      const person = personWith(email)
      if (!person || person.password !== password) throw new Refusal(401, 'wrongPassword')
      const tenants = membershipsOf(person)
      if (tenants.length === 1 && tenants[0]) return ok(c, enter(person, tenants[0].slug))
      const selectToken = randomUUID()
      choices.set(selectToken, {person, expiresAt: world.now() + CHOICE_MINUTES * 60_000})
      return ok(c, {needSelectTenant: true, tenants, selectToken})
    })
    .post('/refresh', async c => {
      const {refresh_token} = requiredTexts(await bodyOf(c), 'refresh_token')
      const tokens = world.sessions.renew(refresh_token)
      if (!tokens) throw new Refusal(401, 'sessionExpired')
      return ok(c, {access_token: tokens.access, refresh_token: tokens.refresh})
    })
    .post('/register/send-code', async c => {
      const {email} = requiredTexts(await bodyOf(c), 'email')
      if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) throw new Refusal(422, 'invalid', {fields: 'email'})
      if (personWith(email)) throw new Refusal(409, 'emailTaken')
      const codeToken = randomUUID()
      const code = String(randomInt(100_000, 1_000_000))
      world.registrationCodes.set(codeToken, {email, code, expiresAt: world.now() + 10 * 60_000})
      // This server sends no mail: the code comes with the answer.
      return ok(c, {codeToken, devCode: code})
    })
    .post('/register', async c => {
      const body = await bodyOf(c)
      const form = requiredTexts(body, 'codeToken', 'code', 'email', 'password', 'name', 'tenantName', 'timezone')
      if (body.acceptTerms !== true) throw new Refusal(422, 'termsNeeded')
      if (!isGoodPassword(form.password)) throw new Refusal(422, 'weakPassword')
      if (!isTimeZone(form.timezone)) throw new Refusal(422, 'invalid', {fields: 'timezone'})
      const sent = world.registrationCodes.get(form.codeToken)
      if (!sent || sent.code !== form.code || sent.email !== form.email || sent.expiresAt <= world.now()) {
        throw new Refusal(422, 'wrongCode')
      }
      if (personWith(form.email)) throw new Refusal(409, 'emailTaken')
      world.registrationCodes.delete(form.codeToken)

      const workspace: Workspace = {
        id: `ws-${randomUUID()}`,
        slug: freeSlug(form.tenantName),
        name: form.tenantName,
        type: 'company',
        timezone: form.timezone,
        primaryLanguage: languageOf(c.req.header('Accept-Language')),
        brand: null,
        features: {
          whatsappInboxEnabled: false,
          salesReportEnabled: true,
          approvalEnabled: true,
          fieldCheckinEnabled: true,
        },
        providerId: null,
        isNew: true,
      }
      const person: Person = {
        id: `u-${randomUUID()}`,
        email: form.email.toLowerCase(),
        password: form.password,
        preferredLanguage: null,
        memberships: [{workspaceId: workspace.id, role: administrator, name: form.name}],
      }
      world.workspaces.push(workspace)
      world.people.push(person)
      return ok(c, enter(person, workspace.slug))
    })
    .use(signedIn(world))
    .get('/me', c => ok(c, userOf(c.get('session'))))
    .get('/my-tenants', c => {
      const {person, workspace} = c.get('session')
      return ok(c, {tenants: membershipsOf(person), currentTenantId: workspace.id})
    })
    .post('/switch-tenant', async c => {
      const {tenant} = requiredTexts(await bodyOf(c), 'tenant')
      return ok(c, enter(c.get('session').person, tenant))
    })
    .post('/logout', c => {
      world.sessions.close(c.get('session'))
      return ok(c)
    })
    .post('/change-password', async c => {
      const session = c.get('session')
      const {oldPassword, newPassword} = requiredTexts(await bodyOf(c), 'oldPassword', 'newPassword')
      if (session.person.password !== oldPassword) throw new Refusal(401, 'wrongOldPassword')
      if (newPassword.length < 8) throw new Refusal(422, 'weakPassword')
      session.person.password = newPassword
      world.sessions.closeOthers(session)
      return ok(c)
    })
    .post('/account/deletion-request', c => {
      c.get('session').person.deletionRequestedAt = new Date(world.now()).toISOString()
      return ok(c, {processingDays: DELETION_DAYS})
    })
}
