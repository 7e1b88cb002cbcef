import type {Server, ServerResponse} from 'node:http'
import type {AddressInfo} from 'node:net'
import {serve} from '@hono/node-server'
import {RESPONSE_ALREADY_SENT} from '@hono/node-server/utils/response'
import {WebSocketServer} from 'ws'
import {ConnectionDropped, type Control} from './control'
import {createSampleServer, type SampleServerOptions} from './createSampleServer'
import {boundaries} from './web/boundaries'
import {fileResponse} from './web/files'
import {legalPages} from './web/legalPages'
import {withPhoneFrame} from './web/phoneFrame'

interface ShellOptions extends SampleServerOptions {
  /** 0 takes any free port. */
  port: number
  /** The exported web build. */
  folder: string
}

/** Serves the web build, the API and the pages that the app opens from one address of this machine. */
export async function startSampleServer({
  port,
  folder,
  ...options
}: ShellOptions): Promise<{url: string; control: Control; stop: () => Promise<void>}> {
  const sample = createSampleServer(options)

  async function answer(request: Request): Promise<Response> {
    const {pathname} = new URL(request.url)
    if (/^\/(api|maps)\//.test(pathname) || pathname === '/quotes/view') return sample.fetch(request)
    const legal = legalPages[pathname]
    if (legal) return htmlResponse(legal)
    const outlines = boundaries[pathname]
    if (outlines) return Response.json(outlines, {headers: {'Access-Control-Allow-Origin': '*'}})
    if (/\.\w+$/.test(pathname)) return (await fileResponse(folder, pathname)) ?? missing()
    const app = await fileResponse(folder, '/index.html')
    return app ? htmlResponse(withPhoneFrame(await app.text())) : missing()
  }

  const server = serve({
    port,
    hostname: '127.0.0.1',
    overrideGlobalObjects: false,
    fetch: async (request, {outgoing}) => {
      try {
        return await answer(request)
      } catch (error) {
        if (!(error instanceof ConnectionDropped)) throw error
        ;(outgoing as ServerResponse).destroy()
        return RESPONSE_ALREADY_SENT
      }
    },
  })
  await new Promise<void>((resolve, reject) => server.once('listening', resolve).once('error', reject))
  const sockets = new WebSocketServer({server: server as Server}).on('connection', sample.acceptSocket)

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    control: sample.control,
    stop: () =>
      new Promise(resolve => {
        sockets.clients.forEach(socket => socket.terminate())
        server.close(() => resolve())
        if ('closeAllConnections' in server) server.closeAllConnections()
      }),
  }
}

const htmlResponse = (page: string) =>
  new Response(page, {headers: {'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-cache'}})

const missing = () => new Response('Not found', {status: 404})
