/** The phone's files, by address. Whatever a recorder has named outside the folder exists until it is moved or removed. */
export const files = new Map<string, string>()
const gone = new Set<string>()

const FOLDER = 'file:///voice-pending/'

export function emptyFiles() {
  files.clear()
  gone.clear()
}

const contentOf = (uri: string) => files.get(uri) ?? (uri.startsWith(FOLDER) || gone.has(uri) ? undefined : 'audio')

function read(uri: string) {
  const content = contentOf(uri)
  if (content === undefined) throw new Error(`There is no ${uri}`)
  return content
}

export const pendingFiles = {
  addressOf: (name: string) => FOLDER + name,
  exists: async (uri: string) => contentOf(uri) !== undefined,
  readText: async (uri: string) => read(uri),
  writeText: async (uri: string, text: string) => void files.set(uri, text),
  async move(from: string, to: string) {
    files.set(to, read(from))
    files.delete(from)
    // The audio library's stand-in names all its files alike.
    if (from !== 'file:///recording.m4a') gone.add(from)
  },
  async remove(uri: string) {
    files.delete(uri)
    gone.add(uri)
  },
  show: async (uri: string) => `data:,${encodeURIComponent(read(uri))}`,
  lend: <Result>(uri: string, send: (uri: string) => Promise<Result>) => send(`data:,${encodeURIComponent(read(uri))}`),
}
