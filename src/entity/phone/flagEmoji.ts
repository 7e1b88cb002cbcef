/** From a capital letter to its regional indicator; two of those are drawn as a flag. */
const TO_INDICATOR = 127397

export function flagEmoji(code: string): string {
  if (code.length !== 2) return ''
  return String.fromCodePoint(...[...code.toUpperCase()].map(letter => TO_INDICATOR + letter.charCodeAt(0)))
}
