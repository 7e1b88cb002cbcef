/*
 * Links files that are already stored to a record, and unlinks them again. Both routes first fetch
 * the record with the right to update it, then replace its list in the chosen column and answer
 * with that list. The stored files themselves are not changed.
 */
import {Hono, type Context} from 'hono'
import {reachedRecord, signedIn, type Env} from '../access'
import {bodyOf, ok, Refusal, requiredTexts} from '../answers'
import type {OwnedRecord, World} from '../world'

/** Older entries are bare storage keys. */
export type AttachmentEntry = string | {key: string; filename: string}

/**
 * Maps each column to the last part of its path.
 */
const PATHS = {attachmentKeys: 'attachments', requestAttachmentKeys: 'request-attachments'}

type Column = keyof typeof PATHS

const keyOf = (entry: AttachmentEntry) => (typeof entry === 'string' ? entry : entry.key)

/** Links uploaded files to the records of `entity`, and unlinks them. Either may be asked twice. */
export function attachmentRoutes(world: World, entity: string, column: Column = 'attachmentKeys') {
  const path = `/:id/${PATHS[column]}`
  const find = (c: Context<Env>): OwnedRecord & Partial<Record<Column, AttachmentEntry[]>> =>
    reachedRecord(world, c, entity, c.req.param('id') ?? '', 'update')

  return new Hono<Env>()
    .use(path, signedIn(world))
    .post(path, async c => {
      const record = find(c)
      const {fileKeys} = await bodyOf(c)
      if (!Array.isArray(fileKeys) || fileKeys.length === 0) throw new Refusal(422, 'missing', {fields: 'fileKeys'})
      // Works on a copy, so a bad file halfway through leaves the record as it was.
      const entries = [...(record[column] ?? [])]
      for (const sent of fileKeys) {
        // `Object` turns null or a bare value into an object whose keys can be read.
        const {key, filename} = requiredTexts(Object(sent), 'key', 'filename')
        // The file must belong to the record's own workspace; an unknown key fails here too.
        const isStored = world.files.get(key)?.workspaceId === record.workspaceId
        if (!isStored) throw new Refusal(422, 'invalid', {fields: 'fileKeys'})
        // Looks at the growing list, so a key sent twice in one request is added once.
        if (!entries.map(keyOf).includes(key)) entries.push({key, filename})
      }
      record[column] = entries
      return ok(c, {[column]: entries})
    })
    .delete(path, c => {
      const record = find(c)
      const {key} = requiredTexts(c.req.query(), 'key')
      // A key that is not linked simply leaves the entries as they are.
      record[column] = (record[column] ?? []).filter(entry => keyOf(entry) !== key)
      return ok(c, {[column]: record[column]})
    })
}
