/*
 * Builds the sample conversations from short descriptions, the named ones first and then 24
 * everyday ones. `createConversation` turns each into a full record: it dates the messages
 * backwards from `now`, fills in what was left out and derives a phone number from the position in
 * the joint list. The inbox tests rely on these ids, numbers, owners and unread counts, so a
 * change here can alter their expected values.
 */
import type {Customer} from '../customers/customerRecords'
import {HOUR, MINUTE} from '../durations'
import {createContact, type CultureName} from '../entity/contacts'
import type {Lead} from '../leads/leadRecords'
import type {Language} from '../messages'
import {createRandom} from '../random'
import {createMessage, PLATFORMS, type Conversation, type Message} from './conversation'
import {EVERY_KIND_OF_MESSAGE} from './everyKindOfMessage'
import {FLAT_ANSWERS, FLAT_REPORTS, QUESTIONS, REPLIES, RUSSIAN_QUESTION} from './phrases'

interface Sample extends Partial<Omit<Conversation, 'messages' | 'notes'>> {
  id: string
  /** How long ago the last message came. */
  silentFor: number
  /** Oldest first. Without them, a few questions and their answers. */
  said?: Partial<Message>[]
  /**
   * Becomes the conversation's single note, dated a minute before the last message.
   */
  note?: string
}

/** Questions and answers in turn; the last word is the customer's. */
const talk = (language: Language, questions: number): Partial<Message>[] =>
  QUESTIONS.slice(0, questions)
    .flatMap((question, i) => [{body: question[language]}, {direction: 'outbound' as const, body: REPLIES[i]?.[language]}])
    .slice(0, -1)

/** 600 messages: a report and its answer for each flat from 101 to 400. */
const FLAT_BY_FLAT = Array.from({length: 300}, (_, i): Partial<Message>[] => {
  // Report and answer share i, so they take the same wording of three and the same flat: i = 0
  // gives 101 and i = 299 gives 400.
  const about = (phrases: typeof FLAT_REPORTS | typeof FLAT_ANSWERS) => phrases[i % 3]?.en.replace('#', String(101 + i))
  return [{direction: 'outbound', body: about(FLAT_REPORTS)}, {body: about(FLAT_ANSWERS)}]
}).flat()

/**
 * A record that is missing, or has no name or phone, yields empty texts instead of 'undefined'.
 */
const contactOf = (record?: Customer | Lead) => ({
  displayName: String(record?.metadata.name ?? ''),
  customerPhone: String(record?.metadata.phone ?? ''),
})

/** The conversations that each show something; they are Layla's, on WhatsApp and in English unless said otherwise. */
function namedSamples(customers: Customer[], leads: Lead[]): Sample[] {
  // Only the first of each pair is linked below. The second lends 'wa-matching' its phone or its
  // name without being linked, so that `match-candidates` has something to suggest.
  const [linked, matching] = customers.slice(300).filter(({metadata}) => metadata.name && metadata.phone)
  const [linkedLead, matchingLead] = leads.slice(4)
  // Adds to the Arabic talk a reply and a question in English, then an Arabic question, so the
  // languages change within one chat.
  const mixed = [...talk('ar', 2), {direction: 'outbound' as const, body: REPLIES[1].en}, {body: QUESTIONS[3].en}, {body: QUESTIONS[2].ar}]
  // A social chat gets no phone number of its own, so this one is written into the text of
  // 'social-own', where `identifiersIn` can find it.
  const known = customers.find(({ownerId, metadata}) => ownerId === 'u-layla' && metadata.name && metadata.phone)
  const withNumber = [{body: `My number is ${known?.metadata.phone}`}, {msgType: 'image'}, ...talk('en', 2)]
  // The default talk ends with the customer's word, so `silentFor` also tells how much of the
  // 24-hour reply window is used up: 'wa-info' has 3 hours left, 'wa-warning' 90 minutes and
  // 'wa-danger' 50 minutes, while 'wa-silent' is past it.
  return [
    {id: 'wa-plain', displayName: 'Hannah Brooks', silentFor: 4 * MINUTE, unreadCount: 1, note: 'Prefers a call after four.'},
    {id: 'wa-arabic', displayName: 'سالم الكتبي', language: 'ar', silentFor: 9 * MINUTE, unreadCount: 2, said: mixed},
    {id: 'wa-media', displayName: 'Marco Bellini', silentFor: 15 * MINUTE, said: EVERY_KIND_OF_MESSAGE},
    {id: 'wa-long', displayName: 'Palm Residences', silentFor: 25 * MINUTE, said: FLAT_BY_FLAT},
    {id: 'wa-failing', displayName: 'Desert Camp Office', silentFor: 35 * MINUTE, isOutOfReach: true},
    {id: 'wa-customer', ...contactOf(linked), customerId: linked?.id, silentFor: 45 * MINUTE},
    {id: 'wa-lead', ...contactOf(linkedLead), leadId: linkedLead?.id, language: 'zh', silentFor: 55 * MINUTE},
    // The number is a customer's, the name a lead's.
    {id: 'wa-matching', ...contactOf(matching), displayName: contactOf(matchingLead).displayName, silentFor: 65 * MINUTE},
    {id: 'wa-nameless', displayName: '', silentFor: 75 * MINUTE, said: [{msgType: 'sticker'}]},
    {id: 'wa-personal', displayName: 'Nadia Karam', isPersonal: true, silentFor: 85 * MINUTE},
    {id: 'wa-russian', displayName: 'Ирина Волкова', silentFor: 95 * MINUTE, said: [{body: RUSSIAN_QUESTION.ru}]},
    {id: 'wa-info', displayName: 'Oliver Grant', silentFor: 21 * HOUR},
    {id: 'wa-warning', displayName: 'Mei Tanaka', silentFor: 22.5 * HOUR},
    {id: 'wa-danger', displayName: 'Jonas Weber', silentFor: 23 * HOUR + 10 * MINUTE},
    {id: 'wa-silent', displayName: 'Amelia Stone', silentFor: 25 * HOUR, note: 'Travelling until next week.'},
    {id: 'wa-closed', displayName: 'Victor Lang', status: 'closed', silentFor: 3 * HOUR},
    {id: 'wa-unassigned', displayName: 'Rania Aziz', ownerId: null, silentFor: 6 * MINUTE, unreadCount: 1},
    {id: 'wa-waiting', displayName: 'Tom Becker', ownerId: null, silentFor: 12 * MINUTE, unreadCount: 1},
    {id: 'wa-colleague', displayName: 'Noura Saleh', ownerId: 'u-fatima', language: 'ar', silentFor: 20 * MINUTE, unreadCount: 2},
    {id: 'social-own', platform: 'instagram', displayName: 'dana.interiors', silentFor: 30 * MINUTE, note: 'An interior designer.', said: withNumber},
    {id: 'social-unassigned', platform: 'facebook', displayName: 'Peter Novak', ownerId: null, silentFor: 18 * MINUTE, unreadCount: 1},
  ]
}

const OWNERS = ['u-layla', null, 'u-fatima', 'u-wei', 'u-sara', 'u-khalid']
const WRITERS: [[CultureName, Language], ...[CultureName, Language][]] = [
  ['expatriate', 'en'],
  ['arabic', 'ar'],
  ['chinese', 'zh'],
  ['vietnamese', 'vi'],
]

/** Those of the everyday social conversations that show something, by their place. */
const SOCIAL_SAMPLES: Record<number, Partial<Sample>> = {
  2: {id: 'social-stranger', displayName: 'studio.north', language: 'en', said: [{body: 'Reach me on +971 55 010 2030 or at studio@example.com'}]},
  6: {id: 'social-failing', isOutOfReach: true},
  12: {id: 'social-long', displayName: 'Creek Gate Towers', language: 'en', said: FLAT_BY_FLAT},
  18: {id: 'social-silent'},
}

function everydaySample(i: number): Sample {
  // Language, name and length of the talk are drawn from this one generator in turn, so another
  // order of the calls would give other samples.
  const random = createRandom(4100 + i)
  const [culture, language] = random.pick(WRITERS)
  // WhatsApp falls on each fifth place, from 0 on. The places in SOCIAL_SAMPLES avoid those, as
  // their ids would otherwise name a WhatsApp chat as social.
  const platform = PLATFORMS[i % PLATFORMS.length]
  // With five platforms and six owners, no pair of the two repeats within 24 samples. Layla has
  // places 0, 6, 12 and 18; hers and the unassigned ones get no unread messages below, so these
  // samples leave her badge alone.
  const ownerId = OWNERS[i % OWNERS.length]
  return {
    id: `${platform === 'whatsapp' ? 'wa' : 'social'}-${i + 1}`,
    platform,
    displayName: createContact(random, culture, 7000 + i).name,
    language,
    ownerId,
    status: i % 11 === 10 ? 'closed' : 'open',
    unreadCount: ownerId && ownerId !== 'u-layla' ? i % 2 : 0,
    silentFor: (2 + i * 1.5) * HOUR,
    said: talk(language, random.between(1, 4)),
    ...SOCIAL_SAMPLES[i],
  }
}

function createConversation({silentFor, said, note, ...fields}: Sample, i: number, now: number): Conversation {
  // These defaults apply to undefined only, so an `ownerId` of null remains null and the
  // conversation is unassigned.
  const {id, language = 'en', platform = 'whatsapp', ownerId = 'u-layla'} = fields
  const last = now - silentFor
  // The last message is `silentFor` old and the others lie three minutes apart. The default talk
  // of 'wa-plain' has three messages, 10, 7 and 4 minutes old, with the ids 'wa-plain-m1' to
  // 'wa-plain-m3'.
  const messages = (said ?? talk(language, 2)).map(({direction = 'inbound', ...rest}, n, all) =>
    createMessage(direction, last - (all.length - 1 - n) * 3 * MINUTE, {
      id: `${id}-m${n + 1}`,
      sentByUserId: direction === 'outbound' ? ownerId : null,
      ...rest,
    }),
  )
  // `fields` overrides what stands before it, so a phone number taken from a customer or lead
  // replaces the generated one. The values after it were worked out above and must come last.
  return {
    workspaceId: 'ws-marina',
    displayName: '',
    customerPhone: platform === 'whatsapp' ? `+97158777${1000 + i}` : '',
    customerId: null,
    leadId: null,
    isPersonal: false,
    status: 'open',
    unreadCount: 0,
    ...fields,
    language,
    platform,
    ownerId,
    messages,
    notes: note ? [{id: `${id}-n1`, body: note, createdAt: new Date(last - MINUTE).toISOString()}] : [],
  }
}

/**
 * The position enters the phone number: 'wa-plain' at 0 gets +971587771000. A named sample
 * inserted further up would renumber all that follow.
 */
export const createConversations = (customers: Customer[], leads: Lead[], now: number) =>
  [...namedSamples(customers, leads), ...Array.from({length: 24}, (_, i) => everydaySample(i))].map((sample, i) =>
    createConversation(sample, i, now),
  )
