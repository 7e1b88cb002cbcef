import {Hono} from 'hono'
import type {Env} from './access'
import {appVersionRoutes} from './account/appVersion'
import {authRoutes} from './account/auth'
import {companyRoutes} from './account/company'
import {preferenceRoutes} from './account/preferences'
import {pushRoutes} from './account/pushes'
import {userRoutes} from './account/users'
import {Refusal} from './answers'
import {createControl, type Control} from './control'
import {customerCollisionRoutes} from './customers/customerCollisions'
import {customerExtractionRoutes} from './customers/customerExtraction'
import {customerRelatedRoutes} from './customers/customerRelated'
import {customerRoutes} from './customers/customers'
import {kpiRoutes} from './dashboard/kpiTargets'
import {salesReportRoutes} from './dashboard/salesReports'
import {contentIdentityRoutes, dashboardRoutes} from './dashboard/dashboard'
import {pinnedInsightRoutes} from './dashboard/pinnedInsights'
import {providerDashboardRoutes} from './dashboard/providerDashboard'
import {dispatchRoutes, opportunityDispatchRoutes} from './dispatch/dispatches'
import {myDispatchRoutes} from './dispatch/myDispatches'
import {partnershipRoutes} from './dispatch/partnerships'
import {addSampleDispatches} from './dispatch/sampleDispatches'
import {fieldConfigRoutes} from './entity/fieldConfig'
import {shareRoutes} from './entity/share'
import {tagRoutes} from './entity/tagRoutes'
import {uploadRoutes} from './entity/uploads'
import {checkinRoutes} from './followups/checkins'
import {followupSuggestionRoutes} from './followups/followupSuggestion'
import {followupSummaryRoutes} from './followups/followupSummary'
import {followupRoutes} from './followups/followups'
import {timelineRoutes} from './followups/timeline'
import {notificationRoutes} from './home/notifications'
import {addSampleNotifications} from './home/sampleNotifications'
import {salesSummaryRoutes} from './home/salesSummary'
import {searchRoutes} from './home/search'
import {todoRoutes} from './home/todos'
import {createIdempotency} from './idempotency'
import {chatRoutes} from './inbox/chats'
import {commentRoutes} from './inbox/comments/comments'
import {threadLeadRoutes} from './inbox/comments/threadLeads'
import {conversationLinkRoutes} from './inbox/conversationLinks'
import {inboxRoutes} from './inbox/inbox'
import {inboxTranslationRoutes} from './inbox/translations'
import {whatsappRoutes} from './inbox/whatsapp'
import {leadConfigRoutes} from './leads/leadConfig'
import {leadFieldRoutes} from './leads/leadFields'
import {leadRoutes} from './leads/leads'
import {checkinMapRoutes} from './maps/checkinMap'
import {geoRoutes} from './maps/geo'
import {languageOf, messageText} from './messages'
import {approvalRoutes} from './sales/approvals/approvals'
import {contractRoutes} from './sales/contracts'
import {orderRoutes} from './sales/orders'
import {productRoutes} from './sales/products'
import {sharedQuotePage} from './sales/quotePrint'
import {quoteRoutes} from './sales/quotes'
import {appointmentRoutes} from './schedule/appointments'
import {revisitRoutes} from './schedule/revisits'
import {createLiveTranscription, type LiveTranscription} from './voice/liveTranscription'
import {aiFieldRoutes} from './voice/confirmation'
import {recordingRoutes} from './voice/recordings'
import {opportunityRoutes} from './opportunities/opportunities'
import {opportunityFieldRoutes} from './opportunities/opportunityFields'
import {mapsStandIn} from './web/maps/mapsStandIn'
import {createWorld} from './world'

export interface SampleServerOptions {
  /** The server's clock, in milliseconds. */
  now?: () => number
}

export interface SampleServer {
  fetch(request: Request): Promise<Response>
  /** Takes over a WebSocket after its handshake. */
  acceptSocket: LiveTranscription['accept']
  control: Control
}

/** A small real server over sample data of its own: one function from request to answer. */
export function createSampleServer({now = Date.now}: SampleServerOptions = {}): SampleServer {
  const world = createWorld(now)
  addSampleDispatches(world)
  addSampleNotifications(world)
  const live = createLiveTranscription(world)
  const {control, watch, noteUnknown} = createControl(world, live)
  const answerOnce = createIdempotency()

  const api = new Hono<Env>()
    .basePath('/api')
    .route('/auth', authRoutes(world))
    .route('/users', userRoutes(world))
    .route('/user-preferences', preferenceRoutes(world))
    .route('/settings/company', companyRoutes(world))
    .route('/app/version', appVersionRoutes(world))
    .route('/notifications/push', pushRoutes(world))
    .route('/notifications', notificationRoutes(world))
    .route('/mobile/todos', todoRoutes(world))
    .route('/dashboard/sales/summary', salesSummaryRoutes(world))
    .route('/dashboard', dashboardRoutes(world))
    .route('/provider/:providerId/dashboard', providerDashboardRoutes(world))
    .route('/ad-channels/identities', contentIdentityRoutes(world))
    .route('/ai/pinned', pinnedInsightRoutes(world))
    .route('/search', searchRoutes(world))
    .route('/kpi-targets', kpiRoutes(world))
    .route('/sales-report', salesReportRoutes(world))
    .route('/field-config', leadFieldRoutes(world))
    .route('/field-config/opportunities', opportunityFieldRoutes(world))
    .route('/field-config', fieldConfigRoutes(world))
    .route('/share', shareRoutes(world))
    .route('/upload', uploadRoutes(world))
    .route('/products', productRoutes(world))
    .route('/quotes', quoteRoutes(world))
    .route('/contracts', contractRoutes(world))
    .route('/orders', orderRoutes(world))
    .route('/tags', tagRoutes(world))
    .route('/customers/lookup-collision', customerCollisionRoutes(world))
    .route('/', customerRelatedRoutes(world))
    .route('/customers', customerRoutes(world))
    .route('/ai/customers/extract', customerExtractionRoutes(world))
    .route('/followups', timelineRoutes(world))
    .route('/followups', followupRoutes(world))
    .route('/leads/config', leadConfigRoutes(world))
    .route('/leads', geoRoutes(world))
    .route('/leads', leadRoutes(world))
    .route('/opportunities', opportunityRoutes(world))
    .route('/checkins', checkinMapRoutes(world))
    .route('/checkins', checkinRoutes(world))
    .route('/ai/followups/suggest', followupSuggestionRoutes(world))
    .route('/ai', followupSummaryRoutes(world))
    .route('/approvals', approvalRoutes(world))
    .route('/revisits', revisitRoutes(world))
    .route('/appointments', appointmentRoutes(world))
    .route('/provider/:providerId/partnerships', partnershipRoutes(world))
    .route('/customers/:id/profile/ai-fields', aiFieldRoutes(world))
    .route('/provider/:providerId/dispatches', dispatchRoutes(world))
    .route('/my-dispatches', myDispatchRoutes(world))
    .route('/', opportunityDispatchRoutes(world))
    .route('/voice/recordings', recordingRoutes(world))
    .route('/inbox', inboxRoutes(world))
    .route('/inbox', inboxTranslationRoutes(world))
    .route('/whatsapp', whatsappRoutes(world))
    .route('/whatsapp', chatRoutes(world, 'whatsapp'))
    .route('/whatsapp/conversations', conversationLinkRoutes(world, 'whatsapp'))
    .route('/social-comments', commentRoutes(world))
    .route('/social-comments/threads', threadLeadRoutes(world))
    .route('/social', chatRoutes(world, 'social'))
    .route('/social/conversations', conversationLinkRoutes(world, 'social'))

  api.notFound(c => {
    const call = `${c.req.method} ${c.req.path}`
    noteUnknown(call)
    return c.json({code: 404, message: `There is no ${call}`, data: null}, 404)
  })
  api.onError((error, c) => {
    const refusal = error instanceof Refusal ? error : new Refusal(500, 'failure')
    if (refusal.status === 500) console.error(error)
    const message = messageText(refusal.key, languageOf(c.req.header('Accept-Language')), refusal.params)
    return c.json({code: refusal.status, message, data: null}, refusal.status)
  })

  async function answer(call: Request) {
    const {pathname, searchParams} = new URL(call.url)
    if (pathname === '/quotes/view') return sharedQuotePage(world, searchParams.get('token'))
    return pathname.startsWith('/maps/') ? mapsStandIn.fetch(call) : answerOnce(call, async once => api.fetch(once))
  }

  return {control, acceptSocket: live.accept, fetch: request => watch(request, answer)}
}
