import {fieldsIn, isText} from '@/core/http/listIn'

/** A file as editors and lists hold it. It has a `key` or a `url`, and goes by the first of them. */
export interface AttachmentItem {
  key?: string
  url?: string
  filename?: string
  size?: number
  mimeType?: string
  source?: string
  kind?: string
  roundId?: string
}

/** A file as it is linked to a record. */
export interface StoredAttachment {
  key: string
  filename: string
}

/** A custom field holds whatever was once written to it, so no part of an item is sure to be a text. */
export const firstText = (...values: unknown[]) => values.filter(isText).find(Boolean) ?? ''

const nameInKey = (key: string) => key.split('/').at(-1) || key

export const isAttachmentItem = (value: unknown): value is AttachmentItem =>
  'url' in fieldsIn(value) || 'key' in fieldsIn(value)

export const isImageAttachment = ({mimeType, filename, url}: AttachmentItem) =>
  firstText(mimeType).startsWith('image/') || /\.(jpe?g|png|gif|webp|heic|svg)$/i.test(firstText(filename, url))

const attachmentKeyOf = (entry: unknown): string | null => firstText(entry, fieldsIn(entry).key).trim() || null

/** Reads a record's `attachmentKeys`, whose entries are keys or objects with a key. */
export function normalizeAttachmentColumn(column: unknown): (AttachmentItem & StoredAttachment)[] {
  return (Array.isArray(column) ? column : []).flatMap(entry => {
    const key = attachmentKeyOf(entry)
    if (!key) return []
    const {filename, name, source, kind, roundId} = fieldsIn(entry)
    const origin = Object.entries({source, kind, roundId}).filter(([, value]) => firstText(value))
    const shownName = firstText(filename).trim() || firstText(name).trim() || nameInKey(key)
    return {...Object.fromEntries(origin), key, url: key, filename: shownName}
  })
}

export const attachmentKeysIn = (column: unknown) => normalizeAttachmentColumn(column).map(({key}) => key)

export function toStoredAttachments(items: AttachmentItem[]): StoredAttachment[] {
  return items.flatMap(item => {
    const key = firstText(item.key, item.url)
    return key ? {key, filename: firstText(item.filename) || nameInKey(key)} : []
  })
}
