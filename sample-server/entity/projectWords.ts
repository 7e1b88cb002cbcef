import type {Random} from '../random'

type Word = readonly [english: string, vietnamese: string]

/** The word in the language of the workspace. */
export const wordIn = (workspaceId: string, [english, vietnamese]: Word) => (workspaceId === 'ws-lotus' ? vietnamese : english)

export const pickWord = (random: Random, words: readonly [Word, ...Word[]], workspaceId: string) =>
  wordIn(workspaceId, random.pick(words))

export const SUPPLY: Word = ['Supply and fitting', 'Cung cấp và lắp đặt']

export const SITES = [
  ['villa', 'biệt thự'],
  ['penthouse', 'penthouse'],
  ['guest house', 'nhà khách'],
  ['office', 'văn phòng'],
  ['café', 'quán cà phê'],
  ['show flat', 'căn hộ mẫu'],
] as const
