import type {FieldConfig} from '@/entity/fields/fieldConfigService'

/** They have a place of their own on the page, or are the server's bookkeeping. */
const BUILT_IN_KEYS = new Set([
  ...['status', 'score', 'name', 'leadNo', 'company', 'email', 'phone', 'whatsapp', 'address', 'region', 'source'],
  ...['owner', 'ownerId', 'createdAt', 'updatedAt', 'lastFollowedAt', 'releasedToPublicSeaAt'],
  ...['phone_raw', 'phone_e164', 'phone_search', 'utm', 'customerId', 'convertedAt', 'rawFormFields', 'rawFormFieldsHistory'],
  ...['mergedFromCustomerId', 'mergedFromLeadId', 'mergedIntoLeadId', 'needs', 'country_raw_legacy', 'region_raw_legacy'],
])

/** Unlike a customer's, a lead's profile doesn't go by `showInProfile`. */
export const isLeadProfileField = ({key, type}: FieldConfig) =>
  Boolean(key) && !key.startsWith('_') && type !== 'computed' && !BUILT_IN_KEYS.has(key)
