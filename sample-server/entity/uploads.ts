import {randomUUID} from 'node:crypto'
import {Hono} from 'hono'
import {signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import type {World} from '../world'

/** A file is stored for a workspace, and given out to its people: by the token in the header, never in the address. */
export function uploadRoutes(world: World) {
  return new Hono<Env>()
    .use(signedIn(world))
    .post('/single', async c => {
      const {file} = await c.req.parseBody().catch(() => ({file: undefined}))
      if (!file || typeof file === 'string') throw new Refusal(422, 'missing', {fields: 'file'})
      const workspaceId = c.get('session').workspace.id
      // As it came: a phone sends it percent-encoded.
      const filename = file.name
      const mimeType = file.type || 'application/octet-stream'
      const key = `crm/${workspaceId}/${randomUUID()}/${filename}`
      world.files.set(key, {workspaceId, filename, mimeType, bytes: await file.arrayBuffer()})
      const url = new URL(`download?key=${encodeURIComponent(key)}`, c.req.url).href
      return ok(c, {url, key, filename, size: file.size, mimeType})
    })
    .get('/download', c => {
      const file = world.files.get(c.req.query('key') ?? '')
      if (file?.workspaceId !== c.get('session').workspace.id) throw new Refusal(404, 'notFound')
      const disposition = `attachment; filename*=UTF-8''${encodeURIComponent(file.filename)}`
      return new Response(file.bytes, {headers: {'Content-Type': file.mimeType, 'Content-Disposition': disposition}})
    })
}
