import {nameOf} from '../customers/customerQuery'
import {followupsOf} from '../followups/followupRecords'
import type {Label} from '../label'
import type {World} from '../world'
import {followupCountOf, partnershipOf, type Dispatch} from './dispatchRecords'

const RECENT_FOLLOWUPS = 5
const AFTER_ACCEPTANCE = ['accepted', 'completed', 'confirmed', 'disputed']

interface StoredRegion {
  country?: string
  province?: string
  city?: string
  countryLabel?: Label
  provinceLabel?: Label
  cityLabel?: Label
}

export const placeOf = ({subject}: Dispatch): StoredRegion => Object(subject.metadata.region)

function regionOf(dispatch: Dispatch) {
  const {country, province, city, countryLabel, provinceLabel, cityLabel} = placeOf(dispatch)
  const [code, name] = [city || province || country, cityLabel ?? provinceLabel ?? countryLabel]
  return code ? {code, nameZh: name?.zh, nameEn: name?.en} : null
}

function commonView(dispatch: Dispatch) {
  const {id, status, dispatchedAt, respondedAt, note, rejectReason, rejectedAt} = dispatch
  return {id, status, dispatchedAt, respondedAt, note, rejectReason, rejectedAt, region: regionOf(dispatch)}
}

export function providerView(world: World, dispatch: Dispatch) {
  const {customerId, disputeReason, disputedAt, resolution, resolutionNote, shareToken, regenerateCount, events} = dispatch
  const {id, metadata, addressText, businessType, projectType} = dispatch.subject
  const subject = {id, metadata, addressText, businessType, projectType}
  const partnership = partnershipOf(world, dispatch)
  return {
    ...commonView(dispatch),
    ...{disputeReason, disputedAt, resolution, resolutionNote, shareToken, regenerateCount},
    lead: customerId ? null : subject,
    customer: customerId ? subject : null,
    partnership: partnership ? {id: partnership.id, companyName: partnership.companyName, tenant: partnership.tenant} : null,
    operator: world.ownerOf({...dispatch, ownerId: dispatch.operatorId, tagIds: []}),
    lastEventType: events[0]?.eventType,
    lastEventAt: events[0]?.occurredAt,
    followupCount: followupCountOf(dispatch),
    canResolve: dispatch.status === 'disputed' && dispatch.resolvable,
  }
}

/** Before the acceptance a partner learns enough to decide, and too little to go round the provider. */
function customerInfoOf(dispatch: Dispatch) {
  const {metadata, addressText, businessType, projectType} = dispatch.subject
  const text = (value: unknown) => (typeof value === 'string' ? value : undefined)
  const [phone, email] = [text(metadata.phone), text(metadata.email)]
  const open = {name: nameOf({metadata}), company: text(metadata.company), businessType, projectType}
  if (AFTER_ACCEPTANCE.includes(dispatch.status)) return {...open, phone, email, address: addressText}
  return {
    ...open,
    phone: phone && `${phone.slice(0, 4)} **** ${phone.replace(/\D/g, '').slice(-2)}`,
    email: email?.replace(/^(.).*@/, '$1***@'),
    address: placeOf(dispatch).cityLabel?.en,
  }
}

export function partnerView(world: World, dispatch: Dispatch) {
  const provider = world.workspaces.find(({id}) => id === dispatch.workspaceId)
  const linked = world.customers.find(({id}) => id === dispatch.generatedCustomerId)
  const followups = linked ? followupsOf(world.followups, 'customers', linked.id) : []
  return {
    ...commonView(dispatch),
    provider: provider ? {name: provider.name, shortName: provider.name.split(' ')[0]} : null,
    customerName: nameOf(dispatch.subject),
    lead: null,
    customerInfo: customerInfoOf(dispatch),
    generatedCustomerId: linked?.id ?? null,
    generatedCustomerName: (linked && nameOf(linked)) ?? null,
    generatedCustomerStatus: linked?.status ?? null,
    generatedCustomerOwnerId: linked?.ownerId ?? null,
    recentFollowups: followups.slice(0, RECENT_FOLLOWUPS).map(({method, content, createdAt}) => ({method, content, createdAt})),
  }
}
