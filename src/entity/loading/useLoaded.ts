import {useEffect, useEffectEvent, useState} from 'react'
import {useIdentity} from '@/core/identity/onIdentityChange'

export interface LoadedOptions {
  /** While false the server is not asked. Each time it turns true the load starts afresh, as a sheet does that opens. */
  enabled?: boolean
  /** What was loaded for the same person stays until the next answer is there; otherwise it goes at once. */
  keepData?: boolean
}

export interface Loaded<Data> {
  data: Data | undefined
  /** Why the last load failed; what was loaded before it stays in `data`. */
  error: Error | null
  loading: boolean
  refreshing: boolean
  /** Loads again as `loading`. It never fails, and ends when its answer is there. */
  reload: () => Promise<void>
  /** A reload that asks in another way, this once. */
  reloadBy: (load: () => Promise<Data>) => Promise<void>
  /** The same as `refreshing`, for what stays in sight meanwhile. */
  refresh: () => Promise<void>
  /** Takes a newer value without a load; the answers that are on their way no longer count. */
  replace: (next: Data | ((held: Data | undefined) => Data | undefined)) => void
}

interface Load {
  kind: 'first' | 'reload' | 'refresh'
}

interface Held<Data> {
  identity: string
  query: string
  /** The one load that counts. The answer of any other is dropped. */
  running: Load | null
  data?: Data
  error: Error | null
}

/**
 * One thing that the server gives at once: `load` answers what `query` asks for.
 * The query is compared by its content, and the answer belongs to who is signed in.
 */
export function useLoaded<Data>(
  query: unknown,
  load: () => Promise<Data>,
  {enabled = true, keepData = false}: LoadedOptions = {},
): Loaded<Data> {
  const identity = useIdentity()
  const mayAsk = enabled && identity !== ''
  const queryText = JSON.stringify([identity, mayAsk, query])
  const start = (): Held<Data> => ({identity, query: queryText, running: mayAsk ? {kind: 'first'} : null, error: null})
  const [before, setHeld] = useState(start)

  let held = before
  if (before.query !== queryText) {
    held = keepData && before.identity === identity ? {...start(), data: before.data} : start()
    setHeld(held)
  }

  function ask(running: Load, read = load) {
    const settle = (outcome: Partial<Held<Data>>) =>
      setHeld(now => (now.running === running ? {...now, ...outcome, running: null} : now))
    // A load that throws before it has asked, as for an id that is none, fails like any other.
    return new Promise<Data>(resolve => resolve(read())).then(
      data => settle({data}),
      error => settle({error: error instanceof Error ? error : new Error(String(error))}),
    )
  }

  const {running} = held
  const askFirst = useEffectEvent(ask)
  useEffect(() => {
    if (running?.kind === 'first') void askFirst(running)
  }, [running])

  // A handler may be older than the query: what it loads or replaces then belongs to another record.
  const change = (next: (now: Held<Data>) => Partial<Held<Data>>) =>
    setHeld(now => (now.query === queryText ? {...now, error: null, ...next(now)} : now))

  async function loadAgain(again: Load, read = load) {
    if (!mayAsk) return
    change(() => ({running: again}))
    await ask(again, read)
  }

  return {
    data: held.data,
    error: held.error,
    loading: running !== null && running.kind !== 'refresh',
    refreshing: running?.kind === 'refresh',
    reload: () => loadAgain({kind: 'reload'}),
    reloadBy: read => loadAgain({kind: 'reload'}, read),
    refresh: () => loadAgain({kind: 'refresh'}),
    replace: next => change(({data}) => ({running: null, data: next instanceof Function ? next(data) : next})),
  }
}
