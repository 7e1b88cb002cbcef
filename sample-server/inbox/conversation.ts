/*
 * Describes a chat and moves it along with the clock. No timer runs: `sendOff` only notes when a
 * message left and when an answer is due, and `catchUp` later works out from the time it is given
 * what has been delivered, read and answered. It must therefore run before a conversation's state
 * is read. All times are handed in, so the callers have to use one and the same clock.
 */
import {randomUUID} from 'node:crypto'
import type {Language} from '../messages'
import {THANKS} from './phrases'

export const PLATFORMS = ['whatsapp', 'facebook', 'instagram', 'telegram', 'tiktok'] as const

export interface Message {
  id: string
  direction: 'inbound' | 'outbound'
  body: string | null
  msgType: string
  status: 'sent' | 'delivered' | 'read' | 'failed' | 'undelivered' | 'received'
  errorCode: string | null
  errorMessage: string | null
  mediaUrl: string | null
  mediaMimeType: string | null
  mediaFileName: string | null
  mediaSize: number | null
  sentByUserId: string | null
  createdAt: string
  /** When it left for the customer, while it is not yet read. */
  onItsWaySince?: number
}

export interface Conversation {
  id: string
  workspaceId: string
  platform: (typeof PLATFORMS)[number]
  displayName: string
  customerPhone: string
  /** What the customer writes in. */
  language: Language
  customerId: string | null
  leadId: string | null
  ownerId: string | null
  isPersonal: boolean
  status: 'open' | 'closed'
  unreadCount: number
  /** Oldest first. */
  messages: Message[]
  notes: {id: string; body: string; createdAt: string}[]
  /** Every reply fails at its first try. */
  isOutOfReach?: boolean
  /**
   * Set by `sendOff` and cleared once the answer has come in; while it is undefined, `catchUp` has
   * nothing to do.
   */
  answerDueAt?: number
}

const WINDOW_MS = 86_400_000
const DELIVERED_AFTER_MS = 2000
const READ_AFTER_MS = 6000
/**
 * Must not fall below READ_AFTER_MS: `catchUp` stops looking once the answer is in, so a message
 * not yet read by then would stay that way until the next reply is sent.
 */
const ANSWERED_AFTER_MS = 12_000

export const sourceOf = ({platform}: Conversation) => (platform === 'whatsapp' ? 'whatsapp' : 'social')

/**
 * `fields` is spread last and wins over each default. An outbound message counts as read unless
 * told otherwise, which suits past messages; a new reply gets its status from `sendOff`.
 */
export const createMessage = (direction: Message['direction'], at: number, fields: Partial<Message>): Message => ({
  id: fields.id ?? `m-${randomUUID()}`,
  direction,
  body: '',
  msgType: 'text',
  status: direction === 'inbound' ? 'received' : 'read',
  errorCode: null,
  errorMessage: null,
  mediaUrl: null,
  mediaMimeType: null,
  mediaFileName: null,
  mediaSize: null,
  sentByUserId: null,
  createdAt: new Date(at).toISOString(),
  ...fields,
})

/** The reply window opens anew with each message of the customer. */
export const windowBaseOf = ({messages}: Conversation) =>
  messages.findLast(({direction}) => direction === 'inbound')?.createdAt ?? null

/**
 * False for a customer who has never written. The comparison is strict, so the window is already
 * closed exactly 24 hours after the last inbound message.
 */
export function isWindowOpen(conversation: Conversation, now: number) {
  const base = windowBaseOf(conversation)
  return base !== null && Date.parse(base) + WINDOW_MS > now
}

export function receive(conversation: Conversation, at: number, fields: Partial<Message>) {
  const message = createMessage('inbound', at, fields)
  conversation.messages.push(message)
  conversation.unreadCount++
  return message
}

/** The message leaves for the customer, who answers a run of replies once. */
export function sendOff(conversation: Conversation, message: Message, now: number) {
  // Clears the error too, so a message that failed before can be sent again.
  Object.assign(message, {status: 'sent', errorCode: null, errorMessage: null, onItsWaySince: now})
  // Each reply moves the answer back: sent at 0 and 5 seconds, two replies get one answer at 17
  // seconds.
  conversation.answerDueAt = now + ANSWERED_AFTER_MS
}

/** What has happened on the customer's side by now. */
export function catchUp(conversation: Conversation, now: number) {
  if (conversation.answerDueAt === undefined) return
  for (const message of conversation.messages) {
    // A message that is not on its way gets the age 0 and is left alone.
    const age = now - (message.onItsWaySince ?? now)
    // Without its departure time, the message is passed over from now on.
    if (age >= READ_AFTER_MS) Object.assign(message, {status: 'read', onItsWaySince: undefined})
    else if (age >= DELIVERED_AFTER_MS) message.status = 'delivered'
  }
  if (conversation.answerDueAt > now) return
  // Dated when the answer was due, not when someone looked, so a late look does not lengthen the
  // reply window.
  receive(conversation, conversation.answerDueAt, {body: THANKS[conversation.language]})
  conversation.answerDueAt = undefined
}
