/**
 * Keeps a slow answer from undoing a newer one. Whoever sends a request takes a question along, and asks it when the
 * answer is there: does that still count?
 */
export function createAnswerOrder() {
  let sent = 0
  let newest = 0
  let changes = 0
  return {
    /** For a change: it counts unless one that was sent later has counted before. */
    ifNewest() {
      const own = ++sent
      return () => {
        if (own <= newest) return false
        newest = own
        changes += 1
        return true
      }
    },
    /** For a look at what is stored: it counts unless a change has counted since. */
    ifUnchanged() {
      const seen = changes
      return () => seen === changes
    },
    /** Nothing that is on its way counts any more. */
    reset() {
      newest = sent
      changes += 1
    },
  }
}
