import type {EntityCardData} from '@/entity/card/entityCardData'
import {toLocalizedTags, type DisplayTag} from '@/entity/tags/tags'
import {META_KEYS, parseTagsFromMetadata, pickMetadataField} from '@/features/customers/customerMetadata'
import type {CustomerRecord} from '@/features/customers/customerService'

type Shown = Pick<CustomerRecord, 'customerNo' | 'status' | 'lastFollowedAt' | 'claimedAt' | 'createdAt'>

export interface CustomerCardData extends EntityCardData, Shown {
  aiScore?: number
  email: string | null
  ownerName: string | null
  tags: DisplayTag[]
}

export function toCardData(record: CustomerRecord, unnamedLabel: string, language: string): CustomerCardData {
  const {id, customerNo, status, metadata, aiScore, lastFollowedAt, claimedAt, createdAt} = record
  const {isStageBlocked, blockReason, staleNoFollowup} = record
  return {
    id,
    customerNo,
    status,
    lastFollowedAt,
    claimedAt,
    createdAt,
    isStageBlocked,
    blockReason,
    staleNoFollowup,
    name: pickMetadataField(metadata, META_KEYS.name) ?? unnamedLabel,
    company: pickMetadataField(metadata, META_KEYS.company),
    phone: pickMetadataField(metadata, META_KEYS.phone),
    email: pickMetadataField(metadata, META_KEYS.email),
    latitude: record.latitude,
    longitude: record.longitude,
    addressText: record.addressText || pickMetadataField(metadata, META_KEYS.address),
    ownerName: record.owner?.name ?? null,
    aiScore: typeof aiScore === 'number' ? aiScore : undefined,
    tags: toLocalizedTags(record.tags?.length ? record.tags : parseTagsFromMetadata(metadata), language),
  }
}
