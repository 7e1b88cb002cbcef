const STORE = 'voice-pending'
const PREFIX = `${STORE}/`

/** Any other address is a recorder's, which lasts as long as the page. */
const isKept = (uri: string) => uri.startsWith(PREFIX)

/** One transaction; its request's result counts once it has been committed. */
async function inStore<Result>(mode: IDBTransactionMode, ask: (store: IDBObjectStore) => IDBRequest<Result>) {
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const opening = indexedDB.open(STORE)
    opening.onupgradeneeded = () => opening.result.createObjectStore(STORE)
    opening.onsuccess = () => resolve(opening.result)
    opening.onerror = () => reject(opening.error)
  })
  return new Promise<Result>((resolve, reject) => {
    const transaction = database.transaction(STORE, mode)
    const request = ask(transaction.objectStore(STORE))
    transaction.oncomplete = () => resolve(request.result)
    transaction.onabort = () => reject(transaction.error)
  }).finally(() => database.close())
}

async function contentOf(uri: string): Promise<Blob> {
  const content = isKept(uri) ? await inStore<Blob | undefined>('readonly', store => store.get(uri)) : await (await fetch(uri)).blob()
  if (!content) throw new Error(`There is no ${uri}`)
  return content
}

const put = async (uri: string, content: Blob) => void (await inStore('readwrite', store => store.put(content, uri)))

async function remove(uri: string) {
  if (isKept(uri)) await inStore('readwrite', store => store.delete(uri))
  else URL.revokeObjectURL(uri)
}

/** The browser's folder is a table of IndexedDB. */
export const pendingFiles = {
  addressOf: (name: string) => PREFIX + name,
  exists: async (uri: string) =>
    isKept(uri) ? (await inStore('readonly', store => store.count(uri))) > 0 : fetch(uri).then(Boolean, () => false),
  readText: async (uri: string) => (await contentOf(uri)).text(),
  writeText: (uri: string, text: string) => put(uri, new Blob([text])),
  async move(from: string, to: string) {
    await put(to, await contentOf(from))
    await remove(from)
  },
  remove,
  show: async (uri: string) => URL.createObjectURL(await contentOf(uri)),
  async lend<Result>(uri: string, read: (uri: string) => Promise<Result>): Promise<Result> {
    const address = URL.createObjectURL(await contentOf(uri))
    return read(address).finally(() => URL.revokeObjectURL(address))
  },
}
