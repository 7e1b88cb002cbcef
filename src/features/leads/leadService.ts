import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import type {HttpAnswer} from '@/core/http/httpTransport'
import {fieldsIn, hasId, isText, pageIn, recordsIn, textOrNull, type RecordPage} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import type {TagRecord} from '@/entity/tags/tags'
import {createFollowup, type FollowupInput} from '@/features/followups/followupService'
import {buildListQuery, buildPublicSeaQuery, type LeadListQuery} from './leadQuery'

/** A lead as the server sends it. */
interface StoredLead {
  id: string
  leadNo?: string
  status?: string | null
  source?: string | null
  score?: number | null
  metadata?: Record<string, unknown> | null
  addressText?: string | null
  latitude?: number | null
  longitude?: number | null
  businessType?: string[] | null
  projectType?: string | null
  /** Goes back with an update, so that nobody overwrites what a colleague has changed. */
  version?: number
  /** None: the lead lies in the public sea. */
  owner?: {id: string; name: string} | null
  ownerId?: string | null
  tags?: TagRecord[] | null
  createdAt?: string | null
  lastFollowedAt?: string | null
  releasedToPublicSeaAt?: string | null
}

/** With what every screen shows lifted out of `metadata`. */
export interface LeadRecord extends StoredLead {
  name: string
  phone: string | null
  email: string | null
  whatsapp: string | null
  company: string | null
  address: string | null
}

export function flattenLead(lead: StoredLead): LeadRecord {
  const pickMetaString = (key: string) => {
    const value = lead.metadata?.[key]
    return isText(value) && value !== '' ? value : null
  }
  return {
    ...lead,
    name: pickMetaString('name') ?? '',
    phone: pickMetaString('phone'),
    email: pickMetaString('email'),
    whatsapp: pickMetaString('whatsapp'),
    company: pickMetaString('company'),
    address: textOrNull(lead.addressText) ?? pickMetaString('address'),
  }
}

/** Null when the answer holds no lead, which a success may do too. */
function leadIn(answer: HttpAnswer): LeadRecord | null {
  const lead = answerDataOrBody<StoredLead>(answer)
  return lead && hasId(lead) ? flattenLead(lead) : null
}

function mapListResponse(answer: HttpAnswer): RecordPage<LeadRecord> {
  const page = pageIn<StoredLead>(answerDataOrBody(answer))
  return {...page, records: page.records.map(flattenLead)}
}

export const listLeads = async (query: LeadListQuery = {}, options?: CallOptions) =>
  mapListResponse(await apiClient.get('/leads', {...options, params: buildListQuery(query)}))

export const listPublicSeaLeads = async (query: LeadListQuery = {}, options?: CallOptions) =>
  mapListResponse(await apiClient.get('/leads/public-sea', {...options, params: buildPublicSeaQuery(query)}))

export const getLead = async (id: string, options?: CallOptions) =>
  id ? leadIn(await apiClient.get(path`/leads/${id}/v2`, options)) : null

type LeadPosition = Pick<StoredLead, 'addressText' | 'latitude' | 'longitude'>

/** The position goes with a new lead only, `version` with an update only. */
interface LeadInput
  extends LeadPosition,
    Pick<StoredLead, 'status' | 'source' | 'businessType' | 'projectType' | 'version'> {
  metadata: Record<string, unknown>
}

export const createLead = async (input: LeadInput) => leadIn(await apiClient.post('/leads/v2', input))

export const updateLead = async (id: string, input: LeadInput, options?: CallOptions) =>
  leadIn(await apiClient.put(path`/leads/${id}/v2`, input, options))

export const updateLeadStatus = async (id: string, {status}: {status: string}) =>
  leadIn(await apiClient.put(path`/leads/${id}/status-v2`, {status}))

export async function updateLeadGeocode(id: string, {addressText, latitude, longitude}: LeadPosition) {
  await apiClient.put(path`/leads/${id}/geocode`, {addressText, latitude, longitude})
}

export const claimLead = async (id: string) => leadIn(await apiClient.post(path`/leads/${id}/claim-v2`))

export const releaseLead = async (id: string) => leadIn(await apiClient.post(path`/leads/${id}/release-v2`))

export async function deleteLead(id: string) {
  await apiClient.delete(path`/leads/${id}/v2`)
}

/** For the calls whose answer is a few loose fields, any of which may be missing. */
const post = async <Fields>(address: string, body: object, options?: CallOptions) =>
  fieldsIn(answerDataOrBody(await apiClient.post(address, body, options))) as Partial<Fields>

export interface LeadConversion {
  toPublicSea?: boolean
  publicSeaDeptId?: string
}

export const convertLead = async (id: string, conversion: LeadConversion = {}) =>
  post<{customerId: string}>(path`/leads/${id}/convert`, conversion)

export const batchClaimLeads = (ids: string[]) => post<{claimed: number}>('/leads/batch-claim-v2', {ids})

export const batchReleaseLeads = (ids: string[]) => post<{released: number}>('/leads/batch-release-v2', {ids})

export const batchAssignLeads = (ids: string[], userId: string) =>
  post<Record<string, unknown>>('/leads/batch-assign-v2', {ids, userId})

export const batchTransferLeads = (ids: string[], toUserId: string) =>
  post<Record<string, unknown>>('/leads/batch-transfer', {ids, toUserId})

export const batchDeleteLeads = (ids: string[], scope: 'my' | 'all') =>
  post<{deleted: number}>('/leads/batch-delete-v2', {ids, scope})

export interface LeadDuplicateInfo {
  id: string
  name?: string | null
  phone?: string | null
  status?: string | null
  ownerName?: string | null
}

/** By the id of a lead; one that is missing has no duplicates. */
export type LeadDuplicateMap = Record<string, {count: number; leads: LeadDuplicateInfo[]} | undefined>

export async function checkDuplicateLeads(leadIds: string[], options?: CallOptions): Promise<LeadDuplicateMap> {
  if (leadIds.length === 0) return {}
  const found = await post<Record<string, unknown>>('/leads/batch-check-duplicates', {leadIds}, options)
  return Object.fromEntries(
    Object.entries(found).map(([id, entry]) => {
      const {count, leads} = fieldsIn(entry)
      return [id, {count: Number(count) || 0, leads: recordsIn<LeadDuplicateInfo>(leads)}]
    }),
  )
}

/** The primary lead remains and absorbs the other. */
export async function mergeLeads(primaryId: string, secondaryId: string) {
  await apiClient.post('/leads/merge/v2', {primaryId, secondaryId})
}

export const createLeadFollowup = (leadId: string, input: FollowupInput) =>
  createFollowup('leads', leadId, {...input, status: input.status || undefined})
