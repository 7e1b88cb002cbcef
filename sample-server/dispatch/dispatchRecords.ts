import type {Customer} from '../customers/customerRecords'
import {DAY} from '../durations'
import type {Followup} from '../followups/followupRecords'
import type {World} from '../world'

export type DispatchStatus =
  | 'dispatched'
  | 'accepted'
  | 'rejected'
  | 'cancelled'
  | 'completed'
  | 'confirmed'
  | 'expired'
  | 'disputed'
  | 'customer_invalid'

type Subject = Pick<Customer, 'id' | 'metadata' | 'addressText' | 'latitude' | 'longitude' | 'businessType' | 'projectType'>

/** A customer or a lead sent to one partner. Provider and partner see the same record, each their own side of it. */
export interface Dispatch {
  id: string
  /** The provider's. */
  workspaceId: string
  partnershipId: string
  customerId: string | null
  opportunityId: string | null
  /** The customer or, without a `customerId`, the lead; it stays readable here after it is deleted. */
  subject: Subject
  operatorId: string
  status: DispatchStatus
  note: string | null
  dispatchedAt: string
  respondedAt?: string
  rejectReason?: string
  rejectedAt?: string
  disputeReason?: string
  disputedAt?: string
  statusBeforeDispute?: DispatchStatus
  /** False for a dispute that the provider may not rule on. */
  resolvable: boolean
  resolution?: string
  resolutionNote?: string
  shareToken: {token: string; expiresAt: string} | null
  regenerateCount: number
  /** The partner's own record of the customer, from the acceptance on. */
  generatedCustomerId: string | null
  /** The newest first. */
  events: {id: string; eventType: string; occurredAt: string; payload: {description?: string}}[]
}

export const REGENERATE_LIMIT = 3
const LINK_LIFE = 7 * DAY

export const iso = (moment: number) => new Date(moment).toISOString()

export function addEvent({id, events}: Dispatch, eventType: string, at: number, description?: string) {
  events.unshift({id: `${id}-e${events.length + 1}`, eventType, occurredAt: iso(at), payload: {description}})
}

export const shareLink = ({id, regenerateCount}: Pick<Dispatch, 'id' | 'regenerateCount'>, at: number) => ({
  token: `share-${id}-${regenerateCount}-${at.toString(36)}`,
  expiresAt: iso(at + LINK_LIFE),
})

type NewDispatch = Pick<Dispatch, 'workspaceId' | 'partnershipId' | 'customerId' | 'subject' | 'operatorId' | 'note'>

export function addDispatch(world: World, values: NewDispatch, at: number): Dispatch {
  const counted = {id: `d${5001 + world.dispatches.length}`, regenerateCount: 0}
  const dispatch: Dispatch = {
    ...counted,
    ...values,
    opportunityId: null,
    status: 'dispatched',
    dispatchedAt: iso(at),
    resolvable: true,
    shareToken: shareLink(counted, at),
    generatedCustomerId: null,
    events: [],
  }
  addEvent(dispatch, 'dispatched', at)
  world.dispatches.push(dispatch)
  return dispatch
}

export function accept(dispatch: Dispatch, at: number) {
  Object.assign(dispatch, {status: 'accepted', respondedAt: iso(at)})
  addEvent(dispatch, 'accepted', at)
}

/** The next step of the work, from the completion on, or its end before there was any. */
export function moveOn(dispatch: Dispatch, status: 'completed' | 'confirmed' | 'cancelled', at: number) {
  dispatch.status = status
  addEvent(dispatch, status, at)
}

export function reject(dispatch: Dispatch, rejectReason: string, at: number) {
  Object.assign(dispatch, {status: 'rejected', respondedAt: iso(at), rejectedAt: iso(at), rejectReason})
  addEvent(dispatch, 'rejected', at, rejectReason)
}

export function dispute(dispatch: Dispatch, disputeReason: string, at: number) {
  const open = {statusBeforeDispute: dispatch.status, resolution: undefined, resolutionNote: undefined}
  Object.assign(dispatch, open, {status: 'disputed', disputedAt: iso(at), disputeReason})
  addEvent(dispatch, 'disputed', at)
}

export function resolve(dispatch: Dispatch, resolution: string, resolutionNote: string | undefined, at: number) {
  const status = resolution === 'resolved' ? dispatch.statusBeforeDispute : 'customer_invalid'
  Object.assign(dispatch, {status, resolution, resolutionNote})
  if (status === 'customer_invalid') addEvent(dispatch, 'customer_invalid_marked', at, resolutionNote)
}

/** What the partner's own record starts with. */
export function linkedValues({subject}: Dispatch) {
  const {metadata, addressText, latitude, longitude, businessType, projectType} = subject
  return structuredClone({metadata, addressText, latitude, longitude, businessType, projectType})
}

/** The dispatch that a partner's customer came from. */
export const dispatchBehind = (world: World, customerId: string) =>
  world.dispatches.find(({generatedCustomerId}) => generatedCustomerId === customerId)

/** The provider reads a partner's follow-up in the dispatch's timeline. */
export const reportFollowup = (dispatch: Dispatch, {content, createdAt}: Pick<Followup, 'content' | 'createdAt'>) =>
  addEvent(dispatch, 'customer_followup', Date.parse(createdAt), content)

export const followupCountOf = ({events}: Dispatch) => events.filter(({eventType}) => eventType.endsWith('_followup')).length

export const partnershipOf = (world: World, {partnershipId}: Pick<Dispatch, 'partnershipId'>) =>
  world.partnerships.find(({id}) => id === partnershipId)

export const newestFirst = (dispatches: Dispatch[]) =>
  [...dispatches].sort((a, b) => b.dispatchedAt.localeCompare(a.dispatchedAt) || b.id.localeCompare(a.id))
