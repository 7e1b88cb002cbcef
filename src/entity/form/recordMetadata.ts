import {fieldsIn, isText, textIn} from '@/core/http/listIn'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import type {FieldValues} from './matchesVisibility'

const emptyRegion = {country: '', province: '', city: '', address: ''}

export const addressOf = (region: unknown) => textIn(fieldsIn(region).address)

/** A stored region as its input takes it. What the input doesn't know, such as a `detail`, outlasts a change. */
function normalizeRegion(stored: unknown): FieldValues {
  if (isText(stored)) return {...emptyRegion, address: stored}
  if (typeof stored !== 'object' || stored === null || Array.isArray(stored)) return emptyRegion
  const region = fieldsIn(stored)
  const codes = Object.keys(emptyRegion).map(key => [key, region[key] ?? ''])
  return {countryLabel: null, provinceLabel: null, cityLabel: null, ...region, ...Object.fromEntries(codes)}
}

/** What the form starts with; `fields` are those that it keeps in `metadata`. */
export function metadataToEdit(fields: readonly FieldConfig[], stored: FieldValues): FieldValues {
  const metadata = {...stored}
  for (const {key, type} of fields) {
    if (type === 'region') metadata[key] = normalizeRegion(stored[key])
    if (type === 'multiSelect' || type === 'attachment') metadata[key] = stored[key] ?? []
  }
  return metadata
}

/** What an update sends: a region that nobody changed goes back as it was stored, be it a list, a text or nothing. */
export function metadataToStore(fields: readonly FieldConfig[], stored: FieldValues, edited: FieldValues): FieldValues {
  const metadata = {...edited}
  for (const {key, type} of fields) {
    if (type !== 'region' || JSON.stringify(edited[key]) !== JSON.stringify(normalizeRegion(stored[key]))) continue
    if (key in stored) metadata[key] = stored[key]
    else delete metadata[key]
  }
  return metadata
}
