import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {partnershipFields} from '../dispatch/partnershipFields'
import {followupFields} from '../followups/followupFields'
import {salesFields} from '../sales/salesFields'
import type {World} from '../world'
import {fieldDefinitions, type FieldDefinition} from './fieldDefinitions'
import {countries, provinces} from './regions'

const definitions: Record<string, FieldDefinition[]> = {...fieldDefinitions, ...salesFields, partnerships: partnershipFields}

export const fieldConfigRoutes = (world: World) =>
  new Hono<Env>()
    .use(signedIn(world))
    .get('/address/countries', c => ok(c, countries(c.req.query('lang') ?? 'en')))
    .get('/address/provinces/:country', c =>
      ok(
        c,
        (provinces[c.req.param('country')] ?? []).map(({cities, ...rest}) => ({...rest, hasCities: cities.length > 0})),
      ),
    )
    .get('/address/cities/:province', c => {
      const all = Object.values(provinces).flat()
      return ok(c, all.find(province => province.value === c.req.param('province'))?.cities ?? [])
    })
    .get('/followup/:entity', c => ok(c, found(followupFields[c.req.param('entity')])))
    .get('/:entity', c => ok(c, found(definitions[c.req.param('entity')])))

function found(fields: FieldDefinition[] | undefined) {
  if (!fields) throw new Refusal(404, 'notFound')
  return fields
}
