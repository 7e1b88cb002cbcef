const MOST_LETTERS = 60_000
const LETTERS_A_LINE = 500

/** Belongs to the letter before it: the second half of an emoji, its skin tone, a joiner, an accent. */
const CONTINUES = /^[\udc00-\udfff\u200d\p{M}\u{1f3fb}-\u{1f3ff}]/u
const FLAG = /^[\u{1f1e6}-\u{1f1ff}]{2}$/u
const JOINER = '\u200d'
const LONGEST_EMOJI = 64

/** As much of a text as can be seen in `lines`, or on a long page: measuring one of 10 MB takes a phone half a minute. */
export function shortened(text: string, lines?: number): string {
  const most = lines ? Math.min(lines * LETTERS_A_LINE, MOST_LETTERS) : MOST_LETTERS
  if (text.length <= most) return text
  let end = most
  const isInLetter = () =>
    CONTINUES.test(text.slice(end, end + 2)) || text[end - 1] === JOINER || FLAG.test(text.slice(end - 2, end + 2))
  while (end > most - LONGEST_EMOJI && isInLetter()) end -= 1
  return `${text.slice(0, end)}…`
}
