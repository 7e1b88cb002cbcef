/** A browser's recordings end with their page. */
export function removeLeftRecordings(_startedAt: number, _kept: readonly string[]) {}
