/** An API path: `` path`/leads/${id}/transfer` ``. Each id is encoded, so none can lead to another address. */
export function path(texts: TemplateStringsArray, ...ids: (string | number)[]): string {
  return texts.reduce((address, text, index) => {
    const id = ids[index - 1]
    const segment = segmentOf(id)
    if (segment === null) throw new Error(`"${id ?? ''}" is no id for an API path`)
    return address + segment + text
  })
}

/** One id below `base`, for ids that come from outside the app: null when it is none. */
export function pathTo(base: string, id: unknown): string | null {
  const segment = segmentOf(id)
  return segment === null ? null : `${base}/${segment}`
}

/** Half an emoji, which `encodeURIComponent` refuses, becomes "\uFFFD". */
export const withoutHalves = (text: string) => text.replace(/[\uD800-\uDFFF]/gu, '\uFFFD')

/** For any text in an address. */
export const encodeText = (text: string) => encodeURIComponent(withoutHalves(text))

function segmentOf(id: unknown): string | null {
  const text = typeof id === 'number' ? String(id) : id
  if (typeof text !== 'string' || ['', '.', '..'].includes(text)) return null
  try {
    return encodeURIComponent(text)
  } catch {
    // Half of a surrogate pair is no text.
    return null
  }
}
