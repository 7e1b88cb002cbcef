/** Whether two values of a form say the same. A field that was emptied is one that was never filled. */
export const sameContent = (one: unknown, other: unknown) => JSON.stringify(filled(one)) === JSON.stringify(filled(other))

/** Without what is empty, at any depth, and with its keys in order. */
function filled(value: unknown): unknown {
  if (Array.isArray(value)) return value.length > 0 ? value.map(filled) : undefined
  if (typeof value !== 'object') return value === '' ? undefined : value
  const entries = Object.entries(value ?? {})
    .map(([key, held]) => [key, filled(held)] as const)
    .filter(([, held]) => held !== undefined)
  return entries.length > 0 ? Object.fromEntries(entries.sort(([a], [b]) => (a < b ? -1 : 1))) : undefined
}
