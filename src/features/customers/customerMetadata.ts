import type {TagRecord} from '@/entity/tags/tags'

/** The values of a record's configured fields, by field key. */
export type Metadata = Record<string, unknown>

/** A customer has no name or phone of its own: each is the first value found under these keys. */
export const META_KEYS = Object.freeze({
  name: ['name', 'fullName', 'customerName', 'contactName'],
  company: ['company', 'companyName', 'organization'],
  phone: ['phone', 'mobile', 'phoneNumber', 'tel'],
  email: ['email', 'mail'],
  weChat: ['weChat', 'wechat', 'wxId'],
  address: ['address', 'addressText', 'fullAddress'],
  note: ['note', 'notes', 'remark', 'description'],
})

export function pickMetadataField(metadata: Metadata | null | undefined, keys: readonly string[]): string | null {
  const value = keys.map(key => metadata?.[key]).find(isReadable)
  return value === undefined ? null : String(value)
}

/** A workspace may keep a region, which is a record of codes, under "address". */
const isReadable = (value: unknown) => value !== undefined && value !== '' && (typeof value !== 'object' || Array.isArray(value))

/** Tags that came as free text or as a list, from imports and from messages. */
export function parseTagsFromMetadata(metadata: Metadata | null | undefined): TagRecord[] {
  const tags = metadata?.tags
  if (typeof tags === 'string') return tags.split(/[,，·\s]+/).filter(Boolean).map(plainTag)
  if (!Array.isArray(tags)) return []
  return tags.flatMap((tag: unknown, index) => {
    if (typeof tag === 'string') return tag ? [plainTag(tag, index)] : []
    const {id, name, color} = Object(tag) as Partial<TagRecord>
    return name ? [{id: id || `tag-${index}`, name, color}] : []
  })
}

const plainTag = (name: string, index: number): TagRecord => ({id: `tag-${index}`, name})
