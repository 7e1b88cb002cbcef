import {textInFirstOf} from '@/core/language/getLabel'
import type {LocalizedLabel} from '@/core/language/label'

/** A tag as the server keeps it. */
export interface TagRecord {
  id: string
  name?: LocalizedLabel | null
  group?: LocalizedLabel | null
  color?: string | null
}

/** A tag as a chip shows it. */
export interface DisplayTag {
  id: string
  name: string
  color: string | null
}

/** Tags are named in Chinese first, so that comes before English; the labels of fields do it the other way round. */
export function localizeTagName(name: LocalizedLabel | null | undefined, lang: string): string {
  return typeof name === 'string' ? name : textInFirstOf([lang, 'zh', 'en'], name)
}

export function toLocalizedTags(tags: unknown, lang: string): DisplayTag[] {
  if (!Array.isArray(tags)) return []
  return (tags as (TagRecord | null)[]).flatMap(tag =>
    tag ? [{id: tag.id, name: localizeTagName(tag.name, lang) || tag.id, color: tag.color || null}] : [],
  )
}
