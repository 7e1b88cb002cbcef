import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, pageIn, type RecordPage} from '@/core/http/listIn'
import {path} from '@/core/http/path'

export type CheckinEntityType = 'customers' | 'leads'

interface CheckinFix {
  latitude: number
  longitude: number
  /** In whole metres. */
  accuracyM: number | null
  isMockLocation: boolean
}

/** The position that a capture holds until it is sent. */
export interface CheckinLocation extends CheckinFix {
  /** As the device describes the place. It is only shown: the address of a stored check-in is the server's. */
  addressText: string | null
}

export interface CheckinPayload extends CheckinFix {
  photoOssKey: string
  photoLatitude: number
  photoLongitude: number
  /** The time of sending, or that at which a recorded visit ended. */
  capturedAt: string
}

export interface CheckinRecord {
  id: string
  entityType?: string
  entityId?: string
  capturedAt?: string
  user?: {name?: string} | null
  /** "trusted", "suspect" or "unknown". */
  credibility?: string
  latitude?: number | string | null
  longitude?: number | string | null
  addressText?: string | null
  /** A storage key, or a whole web address. */
  photoOssKey?: string | null
  /** Only in the answer to a creation: the record has no address yet, and could take that of the check-in. */
  addressMissing?: boolean
}

const CHECKIN_REQUIRED_METHODS: readonly string[] = ['visit', 'in_person']

export const isCheckinRequiredMethod = (method?: string | null) => CHECKIN_REQUIRED_METHODS.includes(method ?? '')

/** A latitude or longitude as a number. A missing one stays missing: 0, 0 is a place too. */
export function coordinateIn(sent: CheckinRecord['latitude']): number | null {
  const value = typeof sent === 'string' && sent.trim() ? Number(sent) : sent
  return typeof value === 'number' && Number.isFinite(value) ? value : null
}

export async function createCheckin(
  entityType: CheckinEntityType,
  entityId: string,
  checkin: CheckinPayload,
): Promise<Partial<CheckinRecord>> {
  return fieldsIn(answerDataOrBody(await apiClient.post('/checkins', {entityType, entityId, checkin})))
}

/** The caller's own check-ins on this record that no follow-up holds yet. */
export async function listUnlinkedCheckins(entityType: CheckinEntityType, entityId: string) {
  return (await getPage('/checkins/mine/unlinked', {entityType, entityId})).records
}

interface Paging {
  page?: number
  pageSize?: number
}

export async function listEntityCheckins(
  entityType: string,
  entityId: string,
  {page = 1, pageSize = 20}: Paging = {},
  options?: CallOptions,
) {
  return getPage(path`/checkins/entity/${entityType}/${entityId}`, {page, pageSize}, options)
}

export async function listMyCheckins(query: Paging & {dateFrom?: string; dateTo?: string} = {}, options?: CallOptions) {
  const {page = 1, pageSize = 20, dateFrom, dateTo} = query
  const params = {page, pageSize, ...(dateFrom && {dateFrom}), ...(dateTo && {dateTo})}
  const found = await getPage('/checkins/mine', params, options)
  const records = found.records.map(checkin => ({
    ...checkin,
    latitude: coordinateIn(checkin.latitude),
    longitude: coordinateIn(checkin.longitude),
  }))
  return {...found, records}
}

export async function setCustomerAddressFromCheckin(checkinId: string) {
  await apiClient.post(path`/checkins/${checkinId}/set-customer-address`)
}

async function getPage(
  address: string,
  params: Record<string, string | number>,
  options?: CallOptions,
): Promise<RecordPage<CheckinRecord>> {
  return pageIn<CheckinRecord>(answerDataOrBody(await apiClient.get(address, {...options, params})))
}
