/*
 * Finds phone numbers and email addresses in what a customer has written, and ties conversations
 * to customers or leads with them. The routes suggest matching records, link a chosen one or
 * create a new lead, and each looks the conversation up by its source first. The extraction needs
 * no more than direction and body, so comment threads can use it as well.
 */
import {Hono} from 'hono'
import {permitted, reachedRecord, reachOf, signedIn, type Env} from '../access'
import {bodyOf, ok, requiredTexts} from '../answers'
import type {Customer} from '../customers/customerRecords'
import {changeRecord} from '../entity/operationLog'
import {blankLead, type Lead} from '../leads/leadRecords'
import {isSamePhone} from '../matching'
import type {World} from '../world'
import type {Conversation, Message} from './conversation'
import {declined, findConversation} from './inboxAccess'

type Said = Pick<Message, 'direction' | 'body'>

/** The numbers and addresses that a customer has written. */
export function identifiersIn(messages: Said[]) {
  // The line break keeps a number at the end of one message from running into the next, as the
  // phone pattern allows spaces but no line breaks. A null body joins as nothing.
  const text = messages.flatMap(({direction, body}) => (direction === 'inbound' ? [body] : [])).join('\n')
  // A phone number is at least nine digits or spaces, with a digit at both ends and perhaps a plus
  // in front. Without a match the result is null, which makes an empty Set. Only equal spellings
  // collapse: the same number with other spacing is listed twice.
  return {phones: [...new Set(text.match(/\+?\d[\d ]{7,}\d/g))], emails: [...new Set(text.match(/[\w.+-]+@[\w-]+(\.\w+)+/g))]}
}

/** How someone can be reached, by what they have written. */
export function contactIn(messages: Said[]) {
  const {phones, emails} = identifiersIn(messages)
  // The first of each counts: '+971 50 765 4321' becomes '+971507654321'. Both are undefined if
  // nothing was found.
  return {phone: phones[0]?.replaceAll(' ', ''), email: emails[0]}
}

/**
 * The id derives from the conversation's and replaces that of `blankLead`, so a conversation must
 * not pass through here twice. The conversation's own number goes before one found in the text.
 */
function leadFrom(world: World, conversation: Conversation, ownerId: string): Lead {
  const {workspaceId, platform, displayName, customerPhone, messages} = conversation
  const {phone, email} = contactIn(messages)
  const whatsapp = platform === 'whatsapp' ? customerPhone : undefined
  return {
    ...blankLead(++world.serials.leads, workspaceId, ownerId, world.now()),
    id: `l-${conversation.id}`,
    source: whatsapp ? 'whatsapp' : 'other',
    metadata: {name: displayName || customerPhone, phone: customerPhone || phone, email, whatsapp},
  }
}

/** Which customer or lead a conversation belongs to. */
export const conversationLinkRoutes = (world: World, source: 'whatsapp' | 'social') =>
  new Hono<Env>()
    .use(signedIn(world))
    .get('/:id/match-candidates', c => {
      const conversation = findConversation(world, c, source)
      const {customerId, leadId, customerPhone, displayName} = conversation
      const identifiers = identifiersIn(conversation.messages)
      // A record qualifies if it is in the same workspace, is unowned or has an owner within the
      // caller's reach, and shares either the exact name or one of the numbers. For 'wa-matching'
      // the customer is found by number and the lead by name.
      const reaches = reachOf(world, c.get('session'))
      const isCandidate = ({workspaceId, ownerId, metadata}: Customer | Lead) =>
        workspaceId === conversation.workspaceId &&
        (ownerId === null || reaches(ownerId)) &&
        (metadata.name === displayName || [customerPhone, ...identifiers.phones].some(phone => isSamePhone(phone, metadata.phone)))
      return ok(c, {
        customerId,
        leadId,
        customers: world.customers.filter(isCandidate).map(({id, metadata, customerNo}) => ({id, name: metadata.name ?? null, no: customerNo})),
        leads: world.leads.filter(isCandidate).map(({id, metadata, leadNo}) => ({id, name: metadata.name ?? null, no: leadNo})),
        ...(source === 'social' && {identifiers}),
      })
    })
    .post('/:id/link', async c => {
      const conversation = findConversation(world, c, source)
      const body = await bodyOf(c)
      // The mere presence of the key `leadId` decides for a lead, whatever its value; any other
      // body is taken to name a customer.
      const [key, entity] = 'leadId' in body ? (['leadId', 'leads'] as const) : (['customerId', 'customers'] as const)
      // Only the chosen link is written, so a conversation can hold a customer and a lead side by
      // side.
      conversation[key] = reachedRecord(world, c, entity, requiredTexts(body, key)[key], 'read').id
      return ok(c)
    })
    .post('/:id/new-lead', c => {
      const conversation = findConversation(world, c, source)
      const session = permitted(c, 'leads', 'create')
      // Either link is enough to decline, so a repeated request creates no second lead with the
      // same id.
      if (conversation.customerId || conversation.leadId) return declined(c, 'changedMeanwhile')
      const lead = leadFrom(world, conversation, session.person.id)
      world.leads.push(lead)
      changeRecord(world, session, 'leads', lead, 'create')
      conversation.leadId = lead.id
      return ok(c, {leadId: lead.id})
    })
