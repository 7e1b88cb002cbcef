import type {Random} from '../random'

type Word = readonly [english: string, vietnamese: string]

/** One of the words in the workspace's language; the draws are the same in both. */
export function pickWord(random: Random, words: readonly [Word, ...Word[]], workspaceId: string) {
  const [english, vietnamese] = random.pick(words)
  return workspaceId === 'ws-lotus' ? vietnamese : english
}

export const SITES = [
  ['villa', 'biệt thự'],
  ['penthouse', 'penthouse'],
  ['guest house', 'nhà khách'],
  ['office', 'văn phòng'],
  ['café', 'quán cà phê'],
  ['show flat', 'căn hộ mẫu'],
] as const
