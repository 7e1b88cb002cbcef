import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {META_KEYS} from '@/features/customers/customerMetadata'

/** Workspaces write the same key as "customerNo", "customer_no" or "Customer-No". */
const normalizeKey = (key: string) => key.toLowerCase().replace(/[-_]/g, '')

/** The header, the address row and the contact strip show these. */
const PROFILE_EXCLUDED_KEYS = new Set(
  ['status', ...META_KEYS.name, ...META_KEYS.phone, ...META_KEYS.email, ...META_KEYS.address].map(normalizeKey),
)

/** These have a card of their own, or no place among the basics. */
const BASIC_INFO_EXCLUDED_KEYS = new Set(
  [
    ...PROFILE_EXCLUDED_KEYS,
    ...META_KEYS.company,
    ...META_KEYS.weChat,
    ...META_KEYS.note,
    ...['owner', 'ownerId', 'creator', 'createdBy', 'lastFollowedAt', 'createdAt', 'updatedAt'],
    ...['customerNo', 'leadNo', 'latestFollowup', 'region', 'longitude', 'latitude', 'tags'],
  ].map(normalizeKey),
)

const UNSORTED = 999
const bySortOrder = (a: FieldConfig, b: FieldConfig) => (a.sortOrder ?? UNSORTED) - (b.sortOrder ?? UNSORTED)

/** Gives each field one place on the page: the profile if the workspace says so, else the basics. */
export function partitionFields(profileFields: readonly FieldConfig[], allFields: readonly FieldConfig[]) {
  const profile = profileFields.filter(({key}) => !PROFILE_EXCLUDED_KEYS.has(normalizeKey(key))).sort(bySortOrder)
  const profileKeys = new Set(profile.map(({key}) => normalizeKey(key)))
  const isTaken = (key: string) => BASIC_INFO_EXCLUDED_KEYS.has(key) || profileKeys.has(key)
  const basic = allFields
    .filter(({key, type, showInForm}) => showInForm !== false && type !== 'computed' && !isTaken(normalizeKey(key)))
    .sort(bySortOrder)
  return {profile, profileKeys, basic}
}
