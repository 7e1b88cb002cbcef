import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import type {World} from '../world'
import {conversationsFor} from './inboxAccess'

const NUMBERS: [label: string, isCoexistence: boolean, bindingStatus: string, historySyncStatus?: string][] = [
  ['Showroom', false, 'active'],
  ['Sales, Dubai', true, 'active', 'done'],
  ['Projects', true, 'active', 'running'],
  ['After-sales', true, 'active', 'failed'],
  ['Campaigns', false, 'active', 'failed'],
  ['Abu Dhabi', true, 'pending', 'pending'],
  ['Warehouse', false, 'failed'],
  ['', false, 'unbound'],
]

const CHANNELS = NUMBERS.map(([label, isCoexistence, bindingStatus, historySyncStatus], i) => ({
  id: `channel-${i + 1}`,
  wabaNumber: `+9714555010${i}`,
  label,
  isCoexistence,
  bindingStatus,
  historySyncStatus,
}))

/** What only WhatsApp has: the workspace's numbers, and the way from a record to its chat. */
export const whatsappRoutes = (world: World) =>
  new Hono<Env>()
    .use(signedIn(world))
    .get('/channels', c => ok(c, c.get('session').workspace.features.whatsappInboxEnabled ? CHANNELS : []))
    .get('/lookup', c => {
      const {customerId, leadId} = c.req.query()
      if (!customerId === !leadId) throw new Refusal(422, 'invalid', {fields: 'customerId, leadId'})
      const found = conversationsFor(world, c).find(
        item => item.platform === 'whatsapp' && (customerId ? item.customerId === customerId : item.leadId === leadId),
      )
      return ok(c, {hasConversation: !!found, conversationId: found?.id ?? null})
    })
