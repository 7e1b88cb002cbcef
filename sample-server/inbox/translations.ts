import {Hono, type Context} from 'hono'
import {signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, textList} from '../answers'
import {languageOf, type Language} from '../messages'
import type {World} from '../world'
import {findThread, threadsFor} from './comments/findThread'
import {sourceOf, type Message} from './conversation'
import {conversationsFor, findConversation} from './inboxAccess'
import {PHRASE_BOOK, RUSSIAN_QUESTION} from './phrases'

const MAX_LENGTH = 1000
const MAX_IDS = 60
/** So many are translated in one call; the others are "pending". */
const AT_ONCE = 40

const SCRIPTS = {ar: /\p{Script=Arabic}/u, zh: /\p{Script=Han}/u, ru: /\p{Script=Cyrillic}/u, vi: /[đơư\u1ea0-\u1ef9]/i, en: /[a-z]/i}

const detect = (text: string) => Object.entries(SCRIPTS).find(([, script]) => script.test(text))?.[0] ?? null

/** A sentence is looked up without its last sign, and the contact details and longer numbers in it. */
const DETAILS = /\+?\d[\d ]+\d|\S+@\S+\.\w+/g
const bareText = (text: string) => text.trim().replace(DETAILS, '#').replace(/[.!?。！？؟]+$/, '').toLowerCase()

/** Nothing for a sentence that the phrase book lacks: no translator is here. */
function translate(text: string, language: Language) {
  const phrase = [...PHRASE_BOOK, RUSSIAN_QUESTION].find(each => Object.values(each).some(known => bareText(known) === bareText(text)))
  const details = text.match(DETAILS) ?? []
  return phrase?.[language].replace(/#/g, () => details.shift() ?? '')
}

/** A message or a public comment. */
type Said = Pick<Message, 'id' | 'direction' | 'body'> & {msgType?: string}

const isText = ({msgType}: Said) => msgType !== 'location'

function resultOf(message: Said, language: Language) {
  const text = message.body?.trim()
  if (!text) return {status: 'empty'}
  const detectedLang = isText(message) && detect(text)
  if (!detectedLang) return {status: 'not_translatable'}
  if (detectedLang === language) return {status: 'same_language', detectedLang}
  const translatedBody = translate(text, language)
  return translatedBody ? {status: 'translated', translatedBody, detectedLang, truncated: false} : {status: 'not_translatable'}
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
      const translated = detect(text) === targetLang ? text : translate(text, targetLang)
      if (!translated) throw new Refusal(422, 'noTranslation')
      return ok(c, {text: translated, targetLang})
    })
