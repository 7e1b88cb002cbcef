/*
 * Serves a provider's partnerships: searching, creating, editing, moving between statuses and
 * deleting. Requests pass through `ownOf`, which checks the permission and that the provider in
 * the path is the caller's, and `find` then picks one row or answers 404. Changes are made in
 * place on the world's shared list. Rows are answered through `shown`, which works out counts and
 * remaining quota from the dispatches at that moment.
 */
import {Hono, type Context} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {bodyOf, ok, pageOf, Refusal, requiredTexts, type Fields} from '../answers'
import {matches} from '../matching'
import type {World} from '../world'
import {partnershipFields} from './partnershipFields'
import {invalid, objectIn, readPartnershipForm, readProfile} from './partnershipForm'
import type {PartnerProfile, Partnership, PartnershipStatus} from './partnershipRecords'

/**
 * Keyed by the last part of the path. `terminated` is in no `from`, which makes it final.
 */
const TRANSITIONS: Record<string, {from: PartnershipStatus[]; to: PartnershipStatus}> = {
  approve: {from: ['pending'], to: 'active'},
  suspend: {from: ['active'], to: 'suspended'},
  resume: {from: ['suspended'], to: 'active'},
  terminate: {from: ['pending', 'active', 'suspended'], to: 'terminated'},
}

/**
 * Gives `Vietnam` for `en` and `VN`. `of` throws on a malformed code, so stored codes have to be
 * valid ones.
 */
const countryName = (language: string, code: string) => new Intl.DisplayNames(language, {type: 'region'}).of(code)

function fits(row: Partnership, query: Record<string, string>) {
  const {profile} = row
  // Keyed by query parameter, with single values wrapped in lists so that one comparison serves
  // them all. The boolean becomes text because query values are text.
  const held = {
    status: [row.status],
    regionCode: [row.regionCode],
    acceptingNewLeads: [String(row.acceptingNewLeads)],
    partnerCategory: profile.partnerCategories ?? [],
    projectType: profile.projectTypes ?? [],
    companyScale: [profile.companyScale],
  }
  // Different parameters must all hold, and a missing or empty one does not filter. For a list,
  // one equal value is enough.
  return (
    Object.entries(held).every(([key, values]) => !query[key] || values.some(value => value === query[key])) &&
    matches(query.keyword ?? '', [row.companyName, row.contactEmail, row.tenant?.name, row.tenant?.slug], [row.contactPhone])
  )
}

export function partnershipRoutes(world: World) {
  const {partnerships} = world
  // Only ever counts up, so deleting a row does not free its id. With the thirty samples, the
  // first new row is `partner-31`.
  let serial = partnerships.length

  function ownOf(c: Context<Env>, action: string) {
    const {providerId} = permitted(c, 'partnerships', action).workspace
    if (providerId !== c.req.param('providerId')) throw new Refusal(403, 'notAllowed')
    // This is a new array holding the same row objects: editing a row reaches the world, but
    // adding or removing one has to go through `partnerships`.
    return partnerships.filter(row => row.providerId === providerId)
  }

  function find(c: Context<Env>, action: string) {
    const row = ownOf(c, action).find(({id}) => id === c.req.param('id'))
    if (!row) throw new Refusal(404, 'notFound')
    return row
  }

  const colleagues = (c: Context<Env>) => world.colleaguesOf(c.get('session').workspace.id)
  // `excludeId` lets a row keep its own name on an update. On a create it is undefined, so the
  // name is compared with every row.
  const isTaken = (rows: Partnership[], name: string, excludeId?: string) =>
    rows.some(({id, companyName}) => id !== excludeId && companyName.toLowerCase() === name.trim().toLowerCase())

  function readForm(c: Context<Env>, body: Fields, rows: Partnership[]) {
    const form = readPartnershipForm(body, colleagues(c).map(({id}) => id))
    if (isTaken(rows, form.companyName, c.req.param('id'))) throw invalid('companyName')
    return form
  }

  // The profile's fields are lifted to the top level of the answer, while `quotas` reappears only
  // as `currentQuotas`.
  function shown(c: Context<Env>, {profile, quotas, ...own}: Partnership) {
    const dispatches = world.dispatches.filter(({partnershipId}) => partnershipId === own.id)
    // Dispatches of any status use up the quotas in order. With quotas of 120 and 20 and 130
    // dispatches, the first has 0 left and the second 20 - (130 - 120) = 10. With 50 dispatches,
    // the inner `Math.max` stops the second from rising above its 20.
    const usedBefore = (index: number) => quotas.slice(0, index).reduce((sum, {totalQuota}) => sum + totalQuota, 0)
    return {
      ...own,
      ...profile,
      region: {nameEn: countryName('en', own.regionCode), nameAr: countryName('ar', own.regionCode)},
      signedByUser: colleagues(c).find(({id}) => id === own.signedBy),
      activeDispatchCount: dispatches.filter(({status}) => ['dispatched', 'accepted', 'disputed'].includes(status)).length,
      acceptedDispatchCount: dispatches.filter(({events}) => events.some(({eventType}) => eventType === 'accepted')).length,
      _count: {dispatches: dispatches.length},
      currentQuotas: quotas.map((quota, index) => ({
        ...quota,
        availableQuota: Math.max(0, quota.totalQuota - Math.max(0, dispatches.length - usedBefore(index))),
      })),
    }
  }

  return new Hono<Env>()
    .use(signedIn(world))
    .get('/', c => {
      // Filters before paging, so that only the rows of the page go through `shown`.
      const {records, ...counts} = pageOf(c, ownOf(c, 'read').filter(row => fits(row, c.req.query())))
      return ok(c, {items: records.map(row => shown(c, row)), ...counts, fieldDefs: partnershipFields})
    })
    .get('/check-name', c => {
      // This route and `/filter-options` come before `/:id`, which would otherwise match them.
      const rows = ownOf(c, 'read')
      return ok(c, {available: !isTaken(rows, requiredTexts(c.req.query(), 'name').name, c.req.query('excludeId'))})
    })
    .get('/filter-options', c => {
      const rows = ownOf(c, 'read')
      // `flat` evens out the kinds of value: a list is spread, a single text stays one item, and a
      // missing value adds nothing.
      const inUse = (key: keyof PartnerProfile) => [...new Set(rows.flatMap(({profile}) => [profile[key] ?? []].flat()))]
      return ok(c, {
        projectTypes: inUse('projectTypes'),
        partnerCategories: inUse('partnerCategories'),
        companyScales: inUse('companyScale'),
      })
    })
    .get('/:id', c => ok(c, shown(c, find(c, 'read'))))
    .post('/', async c => {
      const rows = ownOf(c, 'create')
      const body = await bodyOf(c)
      const {status} = body
      if (status !== 'active' && status !== 'pending') throw invalid('status')
      // The number is taken after both readers have passed, so a refused form uses up no id. A new
      // row has no tenant.
      const row: Partnership = {
        ...readForm(c, body, rows),
        profile: readProfile(objectIn(body, 'tenantProfile')),
        id: `partner-${++serial}`,
        providerId: c.req.param('providerId') ?? '',
        status,
        quotas: [],
      }
      // Puts the newest first in the shared list.
      partnerships.unshift(row)
      return ok(c, shown(c, row))
    })
    .patch('/:id', async c => {
      const row = find(c, 'update')
      const body = await bodyOf(c)
      // Status changes have to go through the action route, where `TRANSITIONS` is checked.
      if ('status' in body) throw invalid('status')
      // The form is read in full before anything is assigned, so a refusal leaves the row
      // untouched. Id, tenant, profile and quotas are not part of the form and stay.
      return ok(c, shown(c, Object.assign(row, readForm(c, body, ownOf(c, 'update')))))
    })
    .patch('/:id/tenant-profile', async c => {
      const row = find(c, 'update')
      row.profile = readProfile(await bodyOf(c))
      return ok(c, shown(c, row))
    })
    .post('/:id/:action', c => {
      const row = find(c, 'update')
      const transition = TRANSITIONS[c.req.param('action')]
      // An unknown action gets the same 409 as a move that the status does not allow. The second
      // `?.` covers names that every object inherits, such as `constructor`.
      if (!transition?.from?.includes(row.status)) throw new Refusal(409, 'statusMove')
      row.status = transition.to
      return ok(c, shown(c, row))
    })
    .delete('/:id', c => {
      const row = find(c, 'delete')
      if (row.status !== 'terminated') throw new Refusal(409, 'statusMove')
      // `indexOf` looks the row up by identity in the shared list, as its position in the filtered
      // one may differ.
      partnerships.splice(partnerships.indexOf(row), 1)
      return ok(c)
    })
}
