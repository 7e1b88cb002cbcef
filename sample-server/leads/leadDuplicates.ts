import {Hono} from 'hono'
import {permitted, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts, textList, type Fields} from '../answers'
import type {World} from '../world'
import {leadDesk} from './leadDesk'
import type {Lead} from './leadRecords'

const NUMBER_WITHOUT_COUNTRY = 9

/** What two leads of one person share: the number, however it was written, or the e-mail address. */
function marksOf({metadata}: Lead) {
  const phone = String(metadata.phone ?? '').replace(/\D/g, '')
  return [phone.slice(-NUMBER_WITHOUT_COUNTRY), String(metadata.email ?? '').trim().toLowerCase()].filter(Boolean)
}

/** An empty list is nothing, too. */
const isFilled = (value: unknown) => String(value ?? '') !== ''

/** What a lead says of itself, and for the rest what its duplicate does. */
const filledUp = <Values extends object>(own: Values, other: Values) =>
  ({...other, ...Object.fromEntries(Object.entries(own).filter(([, value]) => isFilled(value)))}) as Values

function absorbed(primary: Lead, secondary: Lead): Partial<Lead> {
  const kindOf = ({source, businessType, projectType}: Lead) => ({source, businessType, projectType})
  const [placed] = [primary, secondary].filter(({addressText, latitude}) => addressText || latitude)
  const lastSpokenTo = (primary.lastFollowedAt ?? '') < (secondary.lastFollowedAt ?? '') ? secondary : primary
  return {
    ...filledUp(kindOf(primary), kindOf(secondary)),
    ...(placed && {addressText: placed.addressText, latitude: placed.latitude, longitude: placed.longitude}),
    lastFollowedAt: lastSpokenTo.lastFollowedAt,
    nextFollowAt: lastSpokenTo.nextFollowAt,
    metadata: {...filledUp<Fields>(primary.metadata, secondary.metadata), mergedFromLeadId: secondary.id},
    tagIds: [...new Set([...primary.tagIds, ...secondary.tagIds])],
  }
}

export function leadDuplicateRoutes(world: World) {
  const {visibleTo, find, change, talksWith, remove} = leadDesk(world)

  const info = (lead: Lead) => ({
    id: lead.id,
    name: lead.metadata.name ?? '',
    phone: lead.metadata.phone ?? null,
    status: lead.status,
    ownerName: world.ownerOf(lead)?.name ?? null,
  })

  return new Hono<Env>()
    .post('/batch-check-duplicates', async c => {
      const leads = visibleTo(permitted(c, 'leads', 'merge')).filter(({status}) => status !== 'converted')
      const ids = new Set(textList(await bodyOf(c), 'leadIds'))
      const byMark = new Map<string, Lead[]>()
      for (const lead of leads) for (const mark of marksOf(lead)) byMark.set(mark, [...(byMark.get(mark) ?? []), lead])
      const entries = leads
        .filter(({id}) => ids.has(id))
        .flatMap(lead => {
          const others = [...new Set(marksOf(lead).flatMap(mark => byMark.get(mark) ?? []))].filter(other => other !== lead)
          return others.length ? [[lead.id, {count: others.length, leads: others.map(info)}]] : []
        })
      return ok(c, Object.fromEntries(entries))
    })
    .post('/merge/v2', async c => {
      const {primaryId, secondaryId} = requiredTexts(await bodyOf(c), 'primaryId', 'secondaryId')
      const [primary, secondary] = [find(c, 'merge', primaryId), find(c, 'merge', secondaryId)]
      if (primary === secondary) throw new Refusal(422, 'invalid', {fields: 'secondaryId'})
      change(c, primary, 'merge', absorbed(primary, secondary))
      for (const item of [...world.followups, ...world.checkins]) if (item.entityId === secondary.id) item.entityId = primary.id
      for (const talk of talksWith(secondary)) talk.leadId = primary.id
      remove(secondary)
      return ok(c)
    })
}
