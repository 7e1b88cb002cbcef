import {readFile} from 'node:fs/promises'
import path from 'node:path'

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
}

/** A file of the folder as an answer, or null when there is none. Nothing outside the folder can be reached. */
export async function fileResponse(folder: string, pathname: string): Promise<Response | null> {
  const root = path.resolve(folder)
  const file = path.join(root, decode(pathname))
  if (!file.startsWith(root + path.sep)) return null
  try {
    const type = TYPES[path.extname(file)] ?? 'application/octet-stream'
    // Built files carry a fingerprint in their names.
    const caching = pathname.startsWith('/_expo/static/') ? 'public, max-age=31536000, immutable' : 'no-cache'
    return new Response(new Uint8Array(await readFile(file)), {
      headers: {'Content-Type': type, 'Cache-Control': caching},
    })
  } catch {
    return null
  }
}

function decode(pathname: string) {
  try {
    return decodeURIComponent(pathname).replaceAll('\0', '')
  } catch {
    return pathname
  }
}
