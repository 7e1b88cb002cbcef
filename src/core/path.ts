/** An API path: `` path`/leads/${id}/transfer` ``. Each id is encoded, so none can lead to another address. */
export function path(texts: TemplateStringsArray, ...ids: (string | number)[]): string {
  return texts.reduce((address, text, index) => address + segmentOf(ids[index - 1]) + text)
}

function segmentOf(id: string | number | undefined): string {
  const segment = String(id ?? '')
  if (segment === '' || segment === '.' || segment === '..') throw new Error(`"${segment}" is no id for an API path`)
  return encodeURIComponent(segment)
}
