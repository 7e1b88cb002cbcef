/*
 * Lists one conversation's worth of messages that covers the different types, delivery states and
 * kinds of attachment. The entries are partial: `createConversation` passes them through
 * `createMessage`, which adds direction, time and the remaining fields.
 */
import {CHAT_DOCUMENT, CHAT_PHOTO, CHAT_VOICE} from '../entity/storedFiles'
import type {Message} from './conversation'
import {QUESTIONS, REPLIES} from './phrases'

const media = (msgType: string, {key, filename, mimeType}: typeof CHAT_PHOTO) => ({
  msgType,
  mediaUrl: key,
  mediaFileName: filename,
  mediaMimeType: mimeType,
})
/**
 * The body of a location is JSON text. `place(null)` therefore gives the text 'null', which parses
 * but holds no coordinates, and 'Warehouse 4' has zeros, which are valid coordinates although
 * falsy.
 */
const place = (fields: object | null) => ({msgType: 'location', body: JSON.stringify(fields)})
const ours = (fields: Partial<Message>): Partial<Message> => ({direction: 'outbound', ...fields})

/**
 * Eight lines in a single body, for a text far longer than the usual question.
 */
const LONG_WISHES = ['kitchen', 'pantry', 'hall', 'study', 'living room', 'guest room', 'main bedroom', 'terrace']
  .map(room => `For the ${room} we would like oak fronts, drawers that close softly and warm light. Please measure it twice, as the walls are not quite straight.`)
  .join('\n')

/**
 * Sent with a type and nothing else, so `createMessage` leaves their body empty and their media
 * fields null.
 */
const LABELLED = ['contacts', 'order', 'interactive', 'button', 'reaction', 'system', 'unsupported', 'sticker']

/** Oldest first; the customer's unless said otherwise. */
export const EVERY_KIND_OF_MESSAGE: Partial<Message>[] = [
  {msgType: 'request_welcome'},
  {body: LONG_WISHES},
  ...LABELLED.map(msgType => ({msgType})),
  {msgType: 'video', mediaUrl: 'https://files.example.com/kitchen.mp4', mediaMimeType: 'video/mp4'},
  {msgType: 'image', mediaUrl: 'crm/ws-marina/sample/expired.png'},
  place(null),
  place({latitude: 0, longitude: 0, name: 'Warehouse 4'}),
  place({latitude: 25.0805, longitude: 55.1403, name: 'Marina Gate 2', address: 'Al Marsa Street, Dubai'}),
  ours({body: REPLIES[0].en, status: 'delivered'}),
  ours({body: REPLIES[1].en, status: 'undelivered', errorCode: '63024', errorMessage: 'The phone could not be reached.'}),
  {body: QUESTIONS[2].en},
  ours({...media('document', CHAT_DOCUMENT), mediaSize: 217}),
  {...media('file', {key: 'https://files.example.com/floor-plan.pdf', filename: 'floor-plan.pdf', mimeType: 'application/pdf'}), mediaSize: 48_200},
  media('audio', CHAT_VOICE),
  {...media('image', CHAT_PHOTO), body: 'This is the house.'},
]
