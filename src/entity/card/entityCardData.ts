import {dotted} from '@/core/language/dotted'
import type {TextParams} from '@/core/language/i18n'
import {labelled} from '@/core/language/signs'
import type {Position} from './contactLinks'
import type {DisplayTag} from '@/entity/tags/tags'

/** What every list card can show of a record. */
export interface EntityCardData extends Position {
  id: string
  name: string
  /** Shown when above 0. */
  score?: number | null
  company?: string | null
  phone?: string | null
  addressText?: string | null
  tags?: DisplayTag[]
  /** Facts that are `dotted`; the card has a wider gap in the place of each dot. */
  bottomMetaText?: string | null
  staleNoFollowup?: {stale?: boolean; daysStuck?: number} | null
  isStageBlocked?: boolean
  /** `templateKey` is a key of the text tables. */
  blockReason?: {templateKey: string; params?: TextParams} | null
}

/** A card's last line from labels and their values; a label without a value is left out. */
export const metaLine = (language: string, facts: [label: string, value: string | null | undefined][]) =>
  dotted(language, ...facts.map(([label, value]) => value && labelled(language, label, value)))
