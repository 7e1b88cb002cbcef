import {DAY, HOUR} from '../durations'
import {createContact, type CultureName} from '../entity/contacts'
import {tags} from '../entity/tags'
import {dayIn} from '../matching'
import {createRandom, type Random} from '../random'
import {isTerminal} from './leadFields'
import {blankLead, withPlace, type Lead} from './leadRecords'

/** How many open leads each has in all; null is the public sea. Every owner has terminal ones beside them. */
const books: [workspaceId: string, ownerId: string | null, open: number][] = [
  ['ws-marina', 'u-layla', 400],
  ['ws-marina', 'u-fatima', 24],
  ['ws-marina', 'u-wei', 12],
  ['ws-marina', 'u-priya', 9],
  ['ws-marina', null, 25],
  ['ws-lotus', 'u-layla', 14],
  ['ws-lotus', 'u-hoa', 10],
  ['ws-lotus', null, 4],
]

/** The newest leads of Marina Gulf: a number that a colleague has too, and one e-mail address three times. */
const duplicates: [ownerId: string, metadata: Lead['metadata']][] = [
  ['u-wei', {name: 'Hassan Karimi', phone: '+971 50 555 6101', company: 'Karimi Interiors'}],
  ['u-layla', {name: 'H. Karimi', phone: '050 555 6101', email: 'hassan@karimi.example'}],
  ['u-wei', {name: 'Ingrid Solberg', phone: '+971 55 555 6102', email: 'ingrid@solberg.example'}],
  ['u-wei', {name: 'I. Solberg', phone: '+971 52 555 6103', email: 'Ingrid@Solberg.example'}],
  ['u-fatima', {name: 'Solberg', email: 'ingrid@solberg.example'}],
]

/** Nobody is called like one of `taken`, so that a search for such a name finds that lead. */
function contactOf(random: Random, workspaceId: string, serial: number, taken: unknown[]) {
  const cultures: [CultureName, ...CultureName[]] =
    workspaceId === 'ws-lotus' ? ['vietnamese', 'vietnamese', 'chinese'] : ['gulf', 'gulf', 'arabic', 'expatriate', 'chinese']
  let contact
  do contact = createContact(random, random.pick(cultures), 7000 + serial)
  while (taken.includes(contact.name))
  // Nothing hangs on this throw, but tests know the leads that the later ones make.
  random.chance(1)
  return {
    name: contact.name,
    ...(random.chance(0.93) && {phone: contact.phone, ...(random.chance(0.3) && {whatsapp: contact.phone})}),
    ...(random.chance(0.55) && {company: contact.company}),
    ...(random.chance(0.6) && {email: contact.email}),
    ...(random.chance(0.4) && {budget: random.between(8, 120) * 5_000}),
  }
}

/** The leads that fill the lists, numbered on from the named ones. */
export function createManyLeads(named: Lead[], now: number): Lead[] {
  const leads: Lead[] = []
  const ago = (ms: number) => new Date(now - ms).toISOString()
  const names = named.map(lead => lead.metadata.name)

  function add(workspaceId: string, ownerId: string | null, values: Partial<Lead>) {
    const serial = named.length + leads.length + 1
    const random = createRandom(serial * 6151)
    const age = random.between(2 * DAY, 180 * DAY)
    const isFollowed = ownerId !== null && !values.createdAt && random.chance(0.65)
    const lead: Lead = {
      ...blankLead(serial, workspaceId, ownerId, now - age),
      status: isFollowed ? 'following' : 'new',
      source: random.pick(['website', 'website', 'whatsapp', 'referral', 'campaign', 'other']),
      score: random.chance(0.85) ? random.between(15, 96) : null,
      metadata: contactOf(random, workspaceId, serial, names),
      businessType: random.chance(0.6) ? [random.pick(['kitchen', 'flooring', 'lighting', 'bathroom'])] : null,
      projectType: random.chance(0.6) ? random.pick(['villa', 'apartment', 'hotel', 'restaurant']) : null,
      tagIds: tags.filter(() => random.chance(0.1)).map(tag => tag.id),
      lastFollowedAt: isFollowed ? ago(random.between(HOUR, Math.min(age, 30 * DAY))) : null,
      nextFollowAt: isFollowed && random.chance(0.4) ? dayIn('Asia/Dubai', now + random.between(-6, 12) * DAY) : null,
      ...values,
    }
    leads.push(withPlace(lead, serial))
  }

  duplicates.forEach(([ownerId, metadata], i) => add('ws-marina', ownerId, {metadata, createdAt: ago((i + 2) * HOUR)}))
  for (const [workspaceId, ownerId, open] of books) {
    const isHeld = (lead: Lead) => lead.workspaceId === workspaceId && lead.ownerId === ownerId && !isTerminal(lead.status)
    const missing = open - [...named, ...leads].filter(isHeld).length
    for (let i = 0; i < missing; i++) {
      const stay = Math.max(HOUR, Math.round(95 * (i / (missing - 1)) ** 2) * DAY)
      add(workspaceId, ownerId, ownerId ? {} : {releasedToPublicSeaAt: ago(stay), createdAt: ago(stay + 9 * DAY)})
    }
    if (ownerId) for (const status of ['converted', 'closed', 'unqualified']) add(workspaceId, ownerId, {status})
  }
  return leads
}
