import {Hono} from 'hono'
import type {Env} from './access'
import {appVersionRoutes} from './account/appVersion'
import {authRoutes} from './account/auth'
import {preferenceRoutes} from './account/preferences'
import {pushRoutes} from './account/pushes'
import {userRoutes} from './account/users'
import {Refusal} from './answers'
import {createControl, type Control} from './control'
import {customerRoutes} from './customers/customers'
import {fieldConfigRoutes} from './entity/fieldConfig'
import {tagRoutes} from './entity/tagRoutes'
import {notificationRoutes} from './home/notifications'
import {searchRoutes} from './home/search'
import {approvalCountRoutes, inboxCountRoutes} from './home/waiting'
import {createIdempotency} from './idempotency'
import {leadConfigRoutes} from './leads/leadConfig'
import {languageOf, messageText} from './messages'
import {createWorld} from './world'

export interface SampleServerOptions {
  /** The server's clock, in milliseconds. */
  now?: () => number
  /** Offers the test handles under "/test/", and mails registration codes without telling them in the answer. */
  tests?: boolean
}

export interface SampleServer {
  fetch(request: Request): Promise<Response>
  control: Control
}

/** A small real server over sample data of its own: one function from request to answer. */
export function createSampleServer({now = Date.now, tests = false}: SampleServerOptions = {}): SampleServer {
  const world = createWorld(now)
  const {control, watch} = createControl(world)
  const answerOnce = createIdempotency()

  const api = new Hono<Env>()
    .basePath('/api')
    .route('/auth', authRoutes(world, !tests))
    .route('/users', userRoutes(world))
    .route('/user-preferences', preferenceRoutes(world))
    .route('/app/version', appVersionRoutes(world))
    .route('/notifications/push', pushRoutes(world))
    .route('/notifications', notificationRoutes(world))
    .route('/search', searchRoutes(world))
    .route('/field-config', fieldConfigRoutes(world))
    .route('/tags', tagRoutes(world))
    .route('/customers', customerRoutes(world))
    .route('/leads/config', leadConfigRoutes(world))
    .route('/approvals', approvalCountRoutes(world))
    .route('/inbox', inboxCountRoutes(world))

  api.notFound(c => c.json({code: 404, message: `There is no ${c.req.method} ${c.req.path}`, data: null}, 404))
  api.onError((error, c) => {
    const refusal = error instanceof Refusal ? error : new Refusal(500, 'failure')
    if (refusal.status === 500) console.error(error)
    const message = messageText(refusal.key, languageOf(c.req.header('Accept-Language')), refusal.params)
    return c.json({code: refusal.status, message, data: null}, refusal.status)
  })

  /** "POST /test/failNext" with the arguments as a JSON list calls that handle. */
  const callHandle = async (request: Request, name: string) => {
    const handle = tests && Object.hasOwn(control, name) ? control[name as keyof Control] : null
    if (!handle || request.method !== 'POST') return new Response(null, {status: 404})
    const args = (await request.json()) as unknown[]
    const result: unknown = (handle as (...args: unknown[]) => unknown)(...args)
    return Response.json({result: result ?? null})
  }

  return {
    control,
    fetch: async request => {
      const {pathname} = new URL(request.url)
      if (pathname.startsWith('/test/')) return callHandle(request, pathname.slice('/test/'.length))
      return watch(request, call => answerOnce(call, async once => api.fetch(once)))
    },
  }
}
