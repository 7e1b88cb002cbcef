import {randomUUID} from 'node:crypto'
import type {Language} from '../../messages'
import {THANKS} from '../phrases'

export const COMMENT_PLATFORMS = ['facebook', 'instagram', 'tiktok'] as const

export interface Post {
  id: string
  caption: string
  permalink: string | null
  thumbnailUrl: string | null
  postedAt: string
}

export interface Comment {
  id: string
  direction: 'inbound' | 'outbound'
  body: string
  externalCommentId: string | null
  parentExternalId: string | null
  commentedAt: string
  visibility: 'visible' | 'hidden'
  providerStatus: 'sent' | 'failed' | null
  sentByName: string | null
}

export interface ThreadEvent {
  id: string
  type: 'claim' | 'transfer' | 'release' | 'close' | 'reopen'
  actorName: string | null
  targetName: string | null
  createdAt: string
}

/** What one person wrote under one post, with the company's replies. */
export interface CommentThread {
  id: string
  workspaceId: string
  platform: (typeof COMMENT_PLATFORMS)[number]
  externalUserName: string
  /** What the commenter writes in. */
  language: Language
  ownerId: string | null
  customerId: string | null
  leadId: string | null
  status: 'open' | 'closed'
  unreadCount: number
  post: Post | null
  /** Oldest first. */
  comments: Comment[]
  reads: {id: string; name: string; readAt: string}[]
  events: ThreadEvent[]
  answerDue?: {at: number; parentExternalId: string | null}
}

const ANSWERED_AFTER_MS = 12_000

export function createComment(direction: Comment['direction'], at: number, fields: Partial<Comment>): Comment {
  const id = fields.id ?? `cm-${randomUUID()}`
  return {
    id,
    direction,
    body: '',
    externalCommentId: `ext-${id}`,
    parentExternalId: null,
    commentedAt: new Date(at).toISOString(),
    visibility: 'visible',
    providerStatus: direction === 'outbound' ? 'sent' : null,
    sentByName: null,
    ...fields,
  }
}

export function receiveComment(thread: CommentThread, at: number, fields: Partial<Comment>) {
  const comment = createComment('inbound', at, fields)
  thread.comments.push(comment)
  thread.unreadCount++
  return comment
}

/** The reply goes public, and the commenter answers a run of replies once. */
export function publishReply(thread: CommentThread, now: number, fields: Partial<Comment>) {
  const reply = createComment('outbound', now, fields)
  thread.comments.push(reply)
  thread.answerDue = {at: now + ANSWERED_AFTER_MS, parentExternalId: reply.externalCommentId}
  return reply
}

/** What the commenter has done by now. */
export function catchUpThread(thread: CommentThread, now: number) {
  const {answerDue, language} = thread
  if (!answerDue || answerDue.at > now) return
  receiveComment(thread, answerDue.at, {body: THANKS[language], parentExternalId: answerDue.parentExternalId})
  thread.answerDue = undefined
}
