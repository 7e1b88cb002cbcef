import {fieldsIn, isText} from '@/core/http/listIn'

interface NormalizedChange {
  field: string
  old: unknown
  new: unknown
}

const TECHNICAL_CHANGE_FIELDS = [
  ...['version', 'updatedAt', 'createdAt', 'id', 'tenantId', 'phoneSearch', 'owner', 'creator', 'region', 'tenant'],
  ...['partnerEntityId', 'fromDispatchId', 'externalId', 'externalUserId'],
]

const TECHNICAL_METADATA_KEYS = [
  ...['phone_search', 'phone_raw', 'phone_e164', 'utm', 'customerId', 'mergedFromCustomerId', 'mergedFromLeadId'],
  ...['cityLabel', 'countryLabel', 'provinceLabel'],
]

/** What a person would call the changes of a log entry. The server sends them as a list, or by the field's name. */
export function normalizeChanges(changes: unknown): NormalizedChange[] {
  const sent = Array.isArray(changes)
    ? changes.map(fieldsIn).map(item => ({field: item.field, old: item.oldValue ?? item.old, new: item.newValue ?? item.new}))
    : Object.entries(fieldsIn(changes)).map(([field, item]) => ({field, old: fieldsIn(item).old, new: fieldsIn(item).new}))

  return sent.flatMap(({field, ...values}) => {
    if (!isText(field) || !field || TECHNICAL_CHANGE_FIELDS.includes(field)) return []
    return field === 'metadata' ? changedKeys(fieldsIn(values.old), fieldsIn(values.new)) : [{field, ...values}]
  })
}

const valuesDiffer = (a: unknown, b: unknown) => JSON.stringify(a) !== JSON.stringify(b)

const changedKeys = (before: Record<string, unknown>, after: Record<string, unknown>) =>
  Object.keys({...before, ...after})
    .filter(key => !key.startsWith('_') && !TECHNICAL_METADATA_KEYS.includes(key) && valuesDiffer(before[key], after[key]))
    .map(field => ({field, old: before[field], new: after[field]}))
