import type {Context} from 'hono'
import type {ContentfulStatusCode} from 'hono/utils/http-status'
import type {MessageKey, MessageParams} from './messages'

/** Thrown by any handler to refuse a call: answered with this status and the message in the caller's language. */
export class Refusal extends Error {
  constructor(
    readonly status: ContentfulStatusCode,
    readonly key: MessageKey,
    readonly params: MessageParams = {},
  ) {
    super(key)
  }
}

export const ok = (c: Context, data: unknown = null) => c.json({code: 0, message: 'ok', data})

export type Fields = Record<string, unknown>

/** The JSON object that was sent; an empty one for a call without a body. */
export async function bodyOf(c: Context): Promise<Fields> {
  const text = await c.req.text()
  if (!text) return {}
  try {
    const body: unknown = JSON.parse(text)
    if (body && typeof body === 'object' && !Array.isArray(body)) return body as Fields
  } catch {}
  throw new Refusal(400, 'badRequest')
}

/** The named fields, each a text that is not blank, or a refusal that names the missing ones. */
export function requiredTexts<K extends string>(body: Fields, ...keys: K[]): Record<K, string> {
  const missing = keys.filter(key => typeof body[key] !== 'string' || !body[key].trim())
  if (missing.length) throw new Refusal(422, 'missing', {fields: missing.join(', ')})
  return body as Record<K, string>
}

/** Text lists such as chosen keys; anything else is refused. */
export function textList(body: Fields, key: string): string[] {
  const list = body[key]
  if (Array.isArray(list) && list.every(item => typeof item === 'string')) return list
  throw new Refusal(422, 'invalid', {fields: key})
}

/** One page of the rows that match, as "page" and "pageSize" of the query ask, and how many there are in all. */
export function pageOf<T>(c: Context, rows: T[], largest = 100): {records: T[]; total: number; page: number; pageSize: number} {
  const number = (name: string, fallback: number) => {
    const value = Number(c.req.query(name) ?? fallback)
    if (!Number.isInteger(value) || value < 1) throw new Refusal(422, 'invalid', {fields: name})
    return value
  }
  const page = number('page', 1)
  const pageSize = Math.min(number('pageSize', 20), largest)
  return {records: rows.slice((page - 1) * pageSize, page * pageSize), total: rows.length, page, pageSize}
}

/** An update says which version of the record it was made from; an older one than the present is refused. */
export function refuseOldVersion(record: {version: number}, {version}: Fields) {
  if (typeof version !== 'number') throw new Refusal(422, 'missing', {fields: 'version'})
  if (version !== record.version) throw new Refusal(409, 'changedMeanwhile')
}
