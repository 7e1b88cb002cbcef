import {randomUUID} from 'node:crypto'
import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts, type Fields} from '../answers'
import type {World} from '../world'
import {createMessage, isWindowOpen, sendOff, sourceOf, windowBaseOf, type Conversation, type Message} from './conversation'
import {conversationsFor, declined, findConversation, inInbox, isAdministrator} from './inboxAccess'

const OUR_NUMBER = '+97145550100'
const OUT_OF_REACH = {errorCode: '30003', errorMessage: 'The phone is out of reach.'}

const hasFailed = ({status}: Message) => status === 'failed' || status === 'undelivered'

function recordOf(conversation: Conversation, message: Message) {
  const {status, onItsWaySince, ...fields} = message
  const {id, direction, body, msgType, sentByUserId, createdAt} = fields
  if (sourceOf(conversation) === 'social')
    return {id, direction, body, msgType, sentByUserId, createdAt, providerStatus: hasFailed(message) ? 'failed' : 'sent'}
  const {customerPhone} = conversation
  const [fromPhone, toPhone] = direction === 'inbound' ? [customerPhone, OUR_NUMBER] : [OUR_NUMBER, customerPhone]
  return {...fields, twilioStatus: status, fromPhone, toPhone}
}

function headOf(conversation: Conversation) {
  const {id, ownerId, status, isPersonal, customerPhone, platform, displayName} = conversation
  const own = platform === 'whatsapp' ? {isPersonal, customerPhone} : {platform, externalUserName: displayName}
  return {id, ownerId, status, windowBaseAt: windowBaseOf(conversation), ...own}
}

/** The fields of a message for a file that was uploaded before. */
function mediaFields(world: World, {workspaceId}: Conversation, media: Fields): Partial<Message> {
  const {ossKey} = requiredTexts(media, 'ossKey')
  const file = world.files.get(ossKey)
  if (file?.workspaceId !== workspaceId) throw new Refusal(422, 'invalid', {fields: 'ossKey'})
  const mimeType = String(media.mimeType ?? file.mimeType)
  return {
    msgType: /^(image|audio|video)\//.exec(mimeType.toLowerCase())?.[1] ?? 'document',
    mediaUrl: ossKey,
    mediaMimeType: mimeType,
    mediaFileName: String(media.fileName ?? file.filename),
    mediaSize: typeof media.size === 'number' ? media.size : null,
  }
}

/** Messages, notes and ownership, which WhatsApp and the social platforms have alike. */
export function chatRoutes(world: World, source: 'whatsapp' | 'social') {
  const find = (c: Context<Env>) => findConversation(world, c, source)
  const mayHandOn = (c: Context<Env>, {ownerId}: Conversation) =>
    ownerId === c.get('session').person.id || isAdministrator(c.get('session'))
  const change = (c: Context<Env>, fields: Partial<Conversation>) => {
    Object.assign(find(c), fields)
    return ok(c, fields)
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/conversations/:id/messages', c => {
      const conversation = find(c)
      const {records, total, page, pageSize} = pageOf(c, [...conversation.messages].reverse())
      conversation.unreadCount = 0
      return ok(c, {
        records: records.reverse().map(message => recordOf(conversation, message)),
        hasMore: page * pageSize < total,
        conversation: headOf(conversation),
      })
    })
    .post('/conversations/:id/reply', async c => {
      const {person} = inInbox(c, 'reply')
      const conversation = find(c)
      const sent = await bodyOf(c)
      const media = source === 'whatsapp' && sent.media ? mediaFields(world, conversation, sent.media as Fields) : null
      // A repeated id is not recognised: every reply that arrives is stored.
      requiredTexts(sent, 'clientMessageId')
      const body = media ? String(sent.body ?? '') : requiredTexts(sent, 'body').body
      if (!isWindowOpen(conversation, world.now())) return declined(c, 'windowClosed', {windowClosed: true})
      const message = createMessage('outbound', world.now(), {body, sentByUserId: person.id, ...media})
      conversation.messages.push(message)
      if (conversation.isOutOfReach) {
        Object.assign(message, {status: 'failed', ...OUT_OF_REACH})
        return declined(c, 'sendFailed', {id: message.id, ...(source === 'whatsapp' && OUT_OF_REACH)})
      }
      sendOff(conversation, message, world.now())
      return ok(c, recordOf(conversation, message))
    })
    .post('/messages/:id/retry', c => {
      inInbox(c, 'reply')
      const isAsked = ({id}: Message) => id === c.req.param('id')
      const conversation = conversationsFor(world, c).find(item => sourceOf(item) === source && item.messages.some(isAsked))
      const message = conversation?.messages.find(isAsked)
      if (!conversation || !message) throw new Refusal(404, 'notFound')
      if (!hasFailed(message)) return declined(c, 'changedMeanwhile')
      if (!isWindowOpen(conversation, world.now())) return declined(c, 'windowClosed', {windowClosed: true})
      sendOff(conversation, message, world.now())
      return ok(c, recordOf(conversation, message))
    })
    .get('/conversations/:id/notes', c => ok(c, source === 'whatsapp' ? {records: find(c).notes} : find(c).notes))
    .post('/conversations/:id/notes', async c => {
      const {notes} = find(c)
      const {body} = requiredTexts(await bodyOf(c), 'body')
      const note = {id: `n-${randomUUID()}`, body, createdAt: new Date(world.now()).toISOString()}
      notes.push(note)
      return ok(c, note)
    })
    .post('/conversations/:id/claim', c => {
      const {ownerId} = find(c)
      const {person} = c.get('session')
      return ownerId && ownerId !== person.id ? declined(c, 'conversationClaimed', {ownerId}) : change(c, {ownerId: person.id})
    })
    .post('/conversations/:id/transfer', async c => {
      const conversation = find(c)
      const {targetUserId} = requiredTexts(await bodyOf(c), 'targetUserId')
      if (!mayHandOn(c, conversation) || (conversation.isPersonal && !isAdministrator(c.get('session'))))
        return declined(c, 'notAllowed')
      const target = world.colleaguesOf(conversation.workspaceId).find(({id}) => id === targetUserId)
      return target?.status === 'active' ? change(c, {ownerId: target.id}) : declined(c, 'colleagueGone')
    })
    .post('/conversations/:id/release', c => {
      const conversation = find(c)
      return mayHandOn(c, conversation) && !conversation.isPersonal ? change(c, {ownerId: null}) : declined(c, 'notAllowed')
    })
    .post('/conversations/:id/close', c => change(c, {status: 'closed'}))
    .post('/conversations/:id/reopen', c => change(c, {status: 'open'}))
}
