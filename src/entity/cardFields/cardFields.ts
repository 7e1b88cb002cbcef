import type {IconName} from '@/design/content/DvIcon'
import type {DisplayTag} from '@/entity/tags/tags'

/** A line that a card can show. */
export interface CardFieldDef {
  key: string
  /** "cardFields.field." and this name the line where people choose it. */
  labelKey: string
  icon: IconName
  /** Default: "text". */
  kind?: 'text' | 'phone' | 'address' | 'tags'
}

export type CardFieldRow =
  | (CardFieldDef & {kind?: 'text' | 'phone' | 'address'; text: string})
  | (CardFieldDef & {kind: 'tags'; tags: DisplayTag[]})

/** So many lines a card shows at most. */
export const MAX_CARD_FIELDS = 5

const field = (key: string, icon: IconName, kind: CardFieldDef['kind'] = 'text'): CardFieldDef => ({
  key,
  labelKey: key,
  icon,
  kind,
})

const tags = field('tags', 'pricetags-outline', 'tags')
const owner = field('owner', 'person-outline')
const createdAt = field('createdAt', 'calendar-outline')
const lastFollowedAt = field('lastFollowedAt', 'time-outline')
const person = [
  field('company', 'business-outline'),
  field('phone', 'call-outline', 'phone'),
  field('address', 'location-outline', 'address'),
  tags,
  owner,
  field('email', 'mail-outline'),
]

/** What the cards of each kind of record can show besides name and status. */
const CARD_FIELD_REGISTRY: Record<string, readonly CardFieldDef[]> = {
  customers: [
    ...person,
    field('customerNo', 'barcode-outline'),
    lastFollowedAt,
    field('claimedAt', 'hand-left-outline'),
    createdAt,
  ],
  leads: [
    ...person,
    field('whatsapp', 'logo-whatsapp'),
    field('leadNo', 'barcode-outline'),
    lastFollowedAt,
    createdAt,
  ],
  contracts: [
    field('customer', 'person-circle-outline'),
    field('totalAmount', 'cash-outline'),
    field('signedAt', 'create-outline'),
    owner,
    tags,
    field('customerPhone', 'call-outline', 'phone'),
    field('contractNo', 'barcode-outline'),
    field('effectiveAt', 'play-outline'),
    field('expireAt', 'stop-outline'),
    field('quoteNo', 'document-text-outline'),
    field('creator', 'person-add-outline'),
    createdAt,
  ],
}

/** The lines of people who have chosen none. */
const CARD_FIELD_DEFAULTS: Record<string, readonly string[]> = {
  customers: ['company', 'phone', 'address', 'tags'],
  leads: ['company', 'phone', 'address', 'tags', 'owner'],
  contracts: ['customer', 'totalAmount', 'signedAt', 'owner', 'tags'],
}

export const getCardFieldDefs = (entityType: string): readonly CardFieldDef[] => CARD_FIELD_REGISTRY[entityType] ?? []

export const getCardFieldDef = (entityType: string, key: string) =>
  getCardFieldDefs(entityType).find(field => field.key === key)

export const getCardFieldDefaults = (entityType: string): string[] => [...(CARD_FIELD_DEFAULTS[entityType] ?? [])]

/** The lines to show. A saved choice of none means none. */
export function resolveCardFieldKeys(entityType: string, saved: readonly string[] | null | undefined): string[] {
  if (!saved) return getCardFieldDefaults(entityType)
  const known = saved.filter(key => getCardFieldDef(entityType, key))
  return [...new Set(known)].slice(0, MAX_CARD_FIELDS)
}

/** The lines of one record; `valueOf` gives its text, or its tags, for a key. */
export const buildCardFieldRows = (
  entityType: string,
  keys: readonly string[],
  valueOf: (key: string) => unknown,
): CardFieldRow[] =>
  keys.flatMap(key => {
    const field = getCardFieldDef(entityType, key)
    return field ? cardFieldRow(field, valueOf(key)) : []
  })

/** The line with its value; none for an empty value or one of another kind. */
function cardFieldRow(field: CardFieldDef, value: unknown): CardFieldRow[] {
  const {kind} = field
  if (kind === 'tags') return Array.isArray(value) && value.length > 0 ? [{...field, kind, tags: value}] : []
  return typeof value === 'string' && value !== '' ? [{...field, kind, text: value}] : []
}
