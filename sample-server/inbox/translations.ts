import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, textList} from '../answers'
import {languageOf, type Language} from '../messages'
import type {World} from '../world'
import {findThread, threadsFor} from './comments/findThread'
import {sourceOf, type Message} from './conversation'
import {conversationsFor, findConversation} from './inboxAccess'
import {QUESTIONS, REPLIES, THANKS} from './phrases'

const MAX_LENGTH = 1000
const MAX_IDS = 60
/** So many are translated in one call; the others are "pending". */
const AT_ONCE = 40

const SCRIPTS = {ar: /\p{Script=Arabic}/u, zh: /\p{Script=Han}/u, ru: /\p{Script=Cyrillic}/u, vi: /[đơư\u1ea0-\u1ef9]/i, en: /[a-z]/i}

const detect = (text: string) => Object.entries(SCRIPTS).find(([, script]) => script.test(text))?.[0] ?? null

/** What the phrase book lacks is only marked with the language: "[ar] See you". */
const translate = (text: string, language: Language) =>
  [...QUESTIONS, ...REPLIES, THANKS].find(phrase => Object.values(phrase).includes(text))?.[language] ?? `[${language}] ${text}`

/** A message or a public comment. */
type Said = Pick<Message, 'id' | 'direction' | 'body'> & {msgType?: string}

const isText = ({msgType}: Said) => msgType !== 'location'

function resultOf(message: Said, language: Language) {
  const text = message.body?.trim()
  if (!text) return {status: 'empty'}
  const detectedLang = isText(message) && detect(text)
  if (!detectedLang) return {status: 'not_translatable'}
  if (detectedLang === language) return {status: 'same_language', detectedLang}
  const translatedBody = translate(text.slice(0, MAX_LENGTH), language)
  return {status: 'translated', translatedBody, detectedLang, truncated: text.length > MAX_LENGTH}
}

/** Customers whose language the translator doesn't write get English. */
function languagesOf(messages: Said[]) {
  const last = messages.findLast(message => message.direction === 'inbound' && message.body && isText(message))
  const customerLang = detect(last?.body ?? '')
  return {customerLang, targetLang: languageOf(customerLang ?? undefined)}
}

const allSaid = (world: World, c: Context<Env>, source: string): Said[] =>
  source === 'comment'
    ? threadsFor(world, c).flatMap(({comments}) => comments)
    : conversationsFor(world, c).flatMap(conversation => (sourceOf(conversation) === source ? conversation.messages : []))

const saidIn = (world: World, c: Context<Env>, source: unknown, id?: string): Said[] =>
  source === 'comment' ? findThread(world, c, 'read', id).comments : findConversation(world, c, source, id).messages

export const inboxTranslationRoutes = (world: World) =>
  new Hono<Env>()
    .use(signedIn(world))
    .post('/messages/translate', async c => {
      const body = await bodyOf(c)
      const {source} = requiredTexts(body, 'source')
      const ids = textList(body, 'messageIds')
      if (ids.length > MAX_IDS) throw new Refusal(422, 'invalid', {fields: 'messageIds'})
      const targetLang = languageOf(c.req.header('Accept-Language'))
      const records = allSaid(world, c, source)
        .filter(({id}) => ids.includes(id))
        .map((message, i) => ({messageId: message.id, ...(i < AT_ONCE ? resultOf(message, targetLang) : {status: 'pending'})}))
      return ok(c, {records, targetLang, maxLength: MAX_LENGTH})
    })
    .get('/conversations/:id/customer-lang', c => ok(c, languagesOf(saidIn(world, c, c.req.query('source')))))
    .post('/messages/translate-draft', async c => {
      const body = await bodyOf(c)
      const {source, conversationId, text} = requiredTexts(body, 'source', 'conversationId', 'text')
      const said = saidIn(world, c, source, conversationId)
      const asked = body.targetLang ?? languagesOf(said).targetLang
      const targetLang = languageOf(String(asked))
      if (targetLang !== asked) throw new Refusal(422, 'invalid', {fields: 'targetLang'})
      return ok(c, {text: detect(text) === targetLang ? text : translate(text, targetLang), targetLang})
    })
