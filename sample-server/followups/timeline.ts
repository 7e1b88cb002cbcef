import {Hono, type Context} from 'hono'
import {reachedRecord, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts, textList} from '../answers'
import {languageOf} from '../messages'
import type {World} from '../world'
import {followupNotes} from './followupNotes'
import {BUSY_CUSTOMER_ID, followupsOf, type Followup} from './followupRecords'
import {followupView} from './followups'

const BATCH_LIMIT = 60

/** On the busy customer, the translation of one note takes a second call, and that of another never ends. */
const SLOW_NOTE = followupNotes[2]
const STUCK_NOTE = followupNotes[6]

/** The reading of a record's history. */
export function timelineRoutes(world: World) {
  const begun = new Set<string>()

  function followupsIn(c: Context<Env>, entityType: string, entityId: string) {
    reachedRecord(world, c, entityType, entityId, 'read')
    return followupsOf(world.followups, entityType, entityId)
  }

  function translate({id, entityId, content}: Followup, target: ReturnType<typeof languageOf>) {
    const note = followupNotes.find(texts => Object.values(texts).includes(content))
    const answer = {followupId: id, translatedContent: '', detectedLang: null}
    if (!note) return {...answer, status: content.trim() ? 'not_translatable' : 'empty'}
    const detectedLang = Object.entries(note).find(([, text]) => text === content)?.[0]
    if (detectedLang === target) return {...answer, status: 'done', detectedLang}

    const isFirstCall = !begun.has(`${id} ${target}`)
    begun.add(`${id} ${target}`)
    const isPending = entityId === BUSY_CUSTOMER_ID && (note === STUCK_NOTE || (note === SLOW_NOTE && isFirstCall))
    return isPending ? {...answer, status: 'pending'} : {...answer, status: 'done', translatedContent: note[target], detectedLang}
  }

  return new Hono<Env>()
    .get('/entity/:entityType/:entityId', signedIn(world), c => {
      const {records, ...page} = pageOf(c, followupsIn(c, c.req.param('entityType'), c.req.param('entityId')))
      return ok(c, {...page, records: records.map(followup => followupView(world, c.get('session'), followup))})
    })
    .get('/timeline/:entityType/:entityId', signedIn(world), c => {
      const {entityType, entityId} = c.req.param()
      const followups = followupsIn(c, entityType, entityId).map(followup => ({
        type: 'followup',
        createdAt: followup.createdAt,
        data: followupView(world, c.get('session'), followup),
      }))
      const events = (c.req.query('mode') === 'all' ? world.operationLog : [])
        .filter(entry => entry.entityType === entityType && entry.entityId === entityId)
        .map(entry => ({type: 'system', ...entry}))
      return ok(c, pageOf(c, [...followups, ...events].sort((a, b) => b.createdAt.localeCompare(a.createdAt))))
    })
    .post('/translate', signedIn(world), async c => {
      const body = await bodyOf(c)
      const {entityType, entityId} = requiredTexts(body, 'entityType', 'entityId')
      const ids = textList(body, 'ids')
      if (ids.length > BATCH_LIMIT) throw new Refusal(422, 'invalid', {fields: 'ids'})
      const target = languageOf(c.req.header('Accept-Language'))
      const asked = followupsIn(c, entityType, entityId).filter(({id}) => ids.includes(id))
      return ok(c, {records: asked.map(followup => translate(followup, target))})
    })
}
