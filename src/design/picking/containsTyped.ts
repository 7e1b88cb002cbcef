/** The usual rule of a search: one of the texts holds what was typed, in any case and without the blanks round it. */
export function containsTyped(texts: readonly unknown[], typed: string): boolean {
  const wanted = typed.trim().toLowerCase()
  return wanted === '' || texts.some(text => typeof text === 'string' && text.toLowerCase().includes(wanted))
}
