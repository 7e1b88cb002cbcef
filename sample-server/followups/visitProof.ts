import {Refusal, requiredTexts, type Fields} from '../answers'
import type {Session} from '../sessions'
import {addressesAt} from '../web/maps/gazetteer'
import type {OwnedRecord, World} from '../world'
import type {Checkin} from './checkinRecords'

const LINKABLE_MS = 48 * 3_600_000

/** The check-ins of this person on this record that a new follow-up can take as its proof. */
export const linkableCheckins = (world: World, {person}: Session, entityType: string, entityId: string) =>
  world.checkins.filter(
    checkin =>
      checkin.userId === person.id &&
      checkin.entityType === entityType &&
      checkin.entityId === entityId &&
      world.now() - Date.parse(checkin.capturedAt) <= LINKABLE_MS &&
      !world.followups.some(({checkinId}) => checkinId === checkin.id),
  )

/** Stores a captured check-in, which may have come alone or inside a follow-up. */
export function storeCheckin(world: World, session: Session, entityType: string, record: OwnedRecord, sent: unknown) {
  if (!session.workspace.features.fieldCheckinEnabled) throw new Refusal(403, 'notAllowed')
  if (entityType !== 'customers' && entityType !== 'leads') throw new Refusal(422, 'invalid', {fields: 'entityType'})
  const payload = Object(sent) as Fields
  const {photoOssKey, capturedAt} = requiredTexts(payload, 'photoOssKey', 'capturedAt')
  const {latitude, longitude, isMockLocation} = payload
  if (typeof latitude !== 'number' || typeof longitude !== 'number') {
    throw new Refusal(422, 'missing', {fields: 'latitude, longitude'})
  }
  const checkin: Checkin = {
    id: `k${8001 + world.checkins.length}`,
    workspaceId: record.workspaceId,
    entityType,
    entityId: record.id,
    userId: session.person.id,
    capturedAt,
    credibility: isMockLocation === true ? 'suspect' : 'trusted',
    latitude,
    longitude,
    addressText: addressesAt(latitude, longitude, 'en')[0]?.formatted_address ?? null,
    photoOssKey,
  }
  world.checkins.unshift(checkin)
  return checkin
}

/** Whether the record could take the address of a check-in. */
export const isAddressMissing = (record: OwnedRecord) => !('addressText' in record && record.addressText)
