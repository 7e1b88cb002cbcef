/** A browser's recordings end with their page. */
export function removeLeftRecordings(_kept: readonly string[]) {}
