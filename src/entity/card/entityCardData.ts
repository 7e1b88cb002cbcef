import type {TextParams} from '@/core/language/i18n'
import type {DisplayTag} from '@/entity/tags/tags'

/** What every list card can show of a record. */
export interface EntityCardData {
  id: string
  name: string
  /** Shown when above 0. */
  score?: number | null
  company?: string | null
  phone?: string | null
  addressText?: string | null
  tags?: DisplayTag[]
  bottomMetaText?: string | null
  staleNoFollowup?: {stale?: boolean; daysStuck?: number} | null
  isStageBlocked?: boolean
  /** `templateKey` is a key of the text tables. */
  blockReason?: {templateKey: string; params?: TextParams} | null
}
