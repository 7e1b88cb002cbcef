/**
 * Sorts the answer to one request for translations. What the server is still working on is asked again, unless it
 * finished nothing: so each round is smaller than the last, and they end. An id without a result settles as null.
 */
export function splitTranslateRound<Result extends {status?: string}>(ids: string[], resultsById: ReadonlyMap<string, Result>) {
  const isPending = (id: string) => resultsById.get(id)?.status === 'pending'
  const retry = ids.every(isPending) ? [] : ids.filter(isPending)
  const settled = new Map<string, Result | null>(
    ids.filter(id => !retry.includes(id)).map(id => [id, isPending(id) ? null : (resultsById.get(id) ?? null)]),
  )
  return {settled, retry}
}
