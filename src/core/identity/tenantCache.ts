interface TenantCache<Value> {
  /** The stored value; nothing when there is none or it is too old. */
  get: () => Value | undefined
  set: (value: Value) => void
  clear: () => void
  /** The stored value, else that of one load shared by all who ask meanwhile. `force` always loads. */
  dedupe: (loader: () => Promise<Value>, options?: {force?: boolean}) => Promise<Value>
}

const caches: {clear: () => void}[] = []
let tenantKey = ''

/** A value of the signed-in workspace, kept for `ttlMs` and forgotten when the workspace changes. */
export function createTenantCache<Value>(ttlMs: number): TenantCache<Value> {
  let entry: {value: Value; expiresAt: number} | undefined
  let pending: Promise<Value> | undefined

  const freshEntry = () => (entry && Date.now() < entry.expiresAt ? entry : undefined)

  const cache: TenantCache<Value> = {
    get: () => freshEntry()?.value,
    set(value) {
      entry = {value, expiresAt: Date.now() + ttlMs}
    },
    clear() {
      entry = undefined
      pending = undefined
    },
    dedupe(loader, {force = false} = {}) {
      const stored = freshEntry()
      if (!force && stored) return Promise.resolve(stored.value)
      if (!force && pending) return pending

      const load = loader()
      pending = load
      // Only the remembered load may store: after a change of workspace its answer belongs to the old one.
      const settle = (store: () => void) => {
        if (pending !== load) return
        pending = undefined
        store()
      }
      load.then(
        value => settle(() => cache.set(value)),
        () => settle(() => {}),
      )
      return load
    },
  }
  caches.push(cache)
  return cache
}

/** Empties every cache when the workspace has changed, and tells whether it has. */
export function resetTenantCaches(tenantId?: string | null): boolean {
  const next = tenantId ?? ''
  if (next === tenantKey) return false
  tenantKey = next
  caches.forEach(cache => cache.clear())
  return true
}

export const currentTenantKey = () => tenantKey
