/*
 * Builds the sample comment threads from short descriptions. A sample states only what sets it
 * apart, and `createThread` fills in the rest: the defaults, the times counted back from `now`,
 * the ids and the post. Named samples come first and twelve everyday ones follow, numbered through
 * as one list, and that position picks the caption, the post id and the default question.
 */
import type {Customer} from '../../customers/customerRecords'
import {HOUR, MINUTE} from '../../durations'
import {createContact} from '../../entity/contacts'
import type {Lead} from '../../leads/leadRecords'
import {createRandom} from '../../random'
import {MODEL_TALK, QUESTIONS, REPLIES} from '../phrases'
import {COMMENT_PLATFORMS, createComment, type Comment, type CommentThread, type Post, type ThreadEvent} from './commentThread'

const STEP = 3 * MINUTE

/** `under` is the number, from 1, of the comment that this one answers. */
type Said = Partial<Comment> & {under?: number}

/**
 * What a sample leaves out falls back to a default in `createThread`. `silentFor` is the age of
 * the newest comment in milliseconds, from which the times of the others are derived.
 */
interface Sample extends Partial<Omit<CommentThread, 'comments' | 'post'>> {
  id: string
  silentFor: number
  /** Oldest first. */
  said?: Said[]
  /**
   * Left out, the thread gets the usual post; a partial one replaces single fields of it; null
   * means that there is no post at all.
   */
  post?: Partial<Post> | null
}

const CAPTIONS = [
  'Our new oak kitchens have arrived. Come and see them in the showroom this weekend.',
  'Before and after: a villa in Jumeirah',
  'خصم 20% على خزائن الملابس حتى نهاية الشهر',
]

const COVER = `data:image/svg+xml;base64,${btoa(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><path fill="#ead9bf" d="M0 0h40v40H0z"/>' +
    '<path fill="#9c6b3c" d="M4 5h15v10H4zM21 5h15v10H21zM4 25h32v15H4z"/><path fill="#444" d="M2 22h36v3H2z"/></svg>',
)}`

const ours = (body: string | undefined, under: number): Said => ({direction: 'outbound', body, under, sentByName: 'Layla Haddad'})

/**
 * The remainder keeps any index within the first five questions, so `asked(7)` is the question at
 * 2.
 */
const asked = (i: number): Said => ({body: QUESTIONS[i % 5]?.en})

/** In fours: a question, our reply, a reply to that reply, and a comment that stands alone, about the models 101 to 180. */
const LONG = Array.from({length: 320}, (_, i): Said => {
  // Counting from 1, the comment before index i has the number i, so `under: i` always points at
  // the previous one: index 1 answers comment 1, and index 2 answers comment 2, which is our
  // reply. Index 315 leaves 3 when divided by 4, so a comment that stands alone is hidden; index
  // 317 leaves 1, so a reply of ours is the failed one.
  const body = MODEL_TALK[i % 4]?.en.replace('#', String(101 + Math.floor(i / 4)))
  return {
    ...[{}, ours(body, i), {under: i}, {}][i % 4],
    body,
    ...(i === 315 && {visibility: 'hidden'}),
    ...(i === 317 && {providerStatus: 'failed'}),
  }
})

/**
 * Needs the clock itself, as its events and read mark carry absolute times, which `createThread`
 * passes on as they are.
 */
function longSample(now: number): Sample {
  const silentFor = 25 * MINUTE
  // One minute after the comment that has this many comments behind it, counted with the same
  // `silentFor` and STEP as in `createThread`. `before(2)` is 25 + 6 - 1 = 30 minutes ago, so just
  // the last two comments are newer than the read mark.
  const before = (comments: number) => new Date(now - silentFor - comments * STEP + MINUTE).toISOString()
  // The events lie four comments apart, oldest first: `before(20)` for the close, 84 minutes ago,
  // down to `before(4)` for the transfer, 36 minutes ago.
  const event = (type: ThreadEvent['type'], i: number): ThreadEvent => ({
    id: `ev-long-${type}`,
    type,
    actorName: type === 'release' ? null : 'Sara Whitfield',
    targetName: type === 'transfer' ? 'Layla Haddad' : null,
    createdAt: before(20 - i * 4),
  })
  return {
    id: 'thread-long',
    externalUserName: 'Karim Fares',
    silentFor,
    said: LONG,
    events: (['close', 'reopen', 'release', 'claim', 'transfer'] as const).map(event),
    reads: [{id: 'u-sara', name: 'Sara Whitfield', readAt: before(2)}],
  }
}

/** The threads that each show something; they are Layla's and on Facebook unless said otherwise. */
const namedSamples = (customers: Customer[], leads: Lead[], now: number): Sample[] => [
  {id: 'thread-plain', externalUserName: 'Grace Miller', silentFor: 5 * MINUTE, unreadCount: 1, said: [asked(0), asked(2)]},
  {id: 'thread-replied', platform: 'instagram', externalUserName: 'home.by.lina', silentFor: 15 * MINUTE, said: [asked(1), ours(REPLIES[1].en, 1)]},
  longSample(now),
  {id: 'thread-arabic', externalUserName: 'مريم السويدي', language: 'ar', silentFor: 35 * MINUTE, unreadCount: 1},
  {id: 'thread-anonymous', platform: 'tiktok', silentFor: 45 * MINUTE, post: {caption: ''}},
  {id: 'thread-phone', externalUserName: 'Daniel Okafor', silentFor: 55 * MINUTE, said: [{body: 'Please call me on +971 50 765 4321, or write to daniel@example.com'}]},
  {id: 'thread-customer', externalUserName: 'Samir Nassar', customerId: customers[300]?.id, leadId: leads[4]?.id, silentFor: 65 * MINUTE},
  {id: 'thread-lead', platform: 'instagram', externalUserName: 'villa.notes', leadId: leads[4]?.id, silentFor: 75 * MINUTE},
  {id: 'thread-no-cover', externalUserName: 'Elena Petrova', silentFor: 85 * MINUTE, post: {thumbnailUrl: 'data:image/png;base64,AAAA'}},
  {id: 'thread-unpickable', externalUserName: 'Hugo Martin', silentFor: 95 * MINUTE, said: [{...asked(3), externalCommentId: null}], post: null},
  {id: 'thread-closed', externalUserName: 'Irene Costa', status: 'closed', silentFor: 3 * HOUR},
  {id: 'thread-unassigned', platform: 'instagram', externalUserName: 'noor.designs', ownerId: null, silentFor: 8 * MINUTE, unreadCount: 1},
  {id: 'thread-colleague', externalUserName: 'Paul Fischer', ownerId: 'u-fatima', silentFor: 20 * MINUTE, unreadCount: 1},
]

/**
 * 'u-layla' is missing here because she is the default owner of the named samples; everyday
 * threads are unassigned or a colleague's.
 */
const OWNERS = [null, 'u-fatima', 'u-wei', 'u-sara']

function everydaySample(i: number): Sample {
  // Places 0, 4 and 8 have no owner. Odd places always have one, so exactly those get a reply of
  // ours as their second comment.
  const ownerId = OWNERS[i % OWNERS.length]
  return {
    id: `thread-${i + 1}`,
    platform: COMMENT_PLATFORMS[i % 3],
    externalUserName: createContact(createRandom(4300 + i), 'expatriate', 7300 + i).name,
    ownerId,
    status: i === 10 ? 'closed' : 'open',
    silentFor: (2 + i * 5) * HOUR,
    said: ownerId && i % 2 ? [asked(i), ours(REPLIES[i % 5]?.en, 1)] : [asked(i)],
  }
}

function createThread({silentFor, said, post, ...fields}: Sample, i: number, now: number): CommentThread {
  const {id, language = 'en', platform = 'facebook'} = fields
  // The last comment is `silentFor` old and each earlier one a STEP older: the two of
  // 'thread-replied' are 18 and 15 minutes old. `rest` comes last, so a sample can override what
  // is set here, as 'thread-unpickable' does with its external id.
  const comments = (said ?? [{body: QUESTIONS[i % 5]?.[language]}]).map(({direction = 'inbound', under, ...rest}, n, all) =>
    createComment(direction, now - silentFor - (all.length - 1 - n) * STEP, {
      id: `${id}-c${n + 1}`,
      parentExternalId: under ? `ext-${id}-c${under}` : null,
      ...rest,
    }),
  )
  const usualPost = {
    id: `post-${i + 1}`,
    caption: CAPTIONS[i % 3] ?? '',
    permalink: `https://${platform}.example/posts/${i + 1}`,
    thumbnailUrl: COVER,
    postedAt: new Date(now - 96 * HOUR).toISOString(),
  }
  // `fields` follows the defaults, so an `ownerId` of null stays null and the thread is
  // unassigned. `language` and `platform` are repeated after it because their defaults were
  // applied when `fields` was taken apart.
  return {
    ...{workspaceId: 'ws-marina', externalUserName: '', ownerId: 'u-layla', customerId: null, leadId: null},
    ...{status: 'open', unreadCount: 0, reads: [], events: []},
    ...fields,
    language,
    platform,
    post: post === null ? null : {...usualPost, ...post},
    comments,
  }
}

/**
 * A named sample added in the middle shifts the post ids, captions and default questions of the
 * threads after it.
 */
export const createCommentThreads = (customers: Customer[], leads: Lead[], now: number) =>
  [...namedSamples(customers, leads, now), ...Array.from({length: 12}, (_, i) => everydaySample(i))].map((sample, i) =>
    createThread(sample, i, now),
  )
