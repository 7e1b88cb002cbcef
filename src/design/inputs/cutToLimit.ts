/** The first `limit` characters of what was typed; the cut is never between the two halves of an emoji. */
export const cutToLimit = (text: string, limit: number) =>
  text.length > limit ? text.slice(0, limit).replace(/[\uD800-\uDBFF]$/, '') : text
