/** One letter for a picture that is missing. */
export function initialsOf(name?: string | null, email?: string | null): string {
  const [first] = (name || email || '').trim()
  return first?.toUpperCase() ?? '?'
}
