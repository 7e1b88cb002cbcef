import {readNumber} from '@/design/inputs/readNumber'

/** An amount as the device writes numbers. A missing one is 0; a dash stands for what is no number. */
export function pageAmount(amount: number | string | null | undefined): string {
  return readNumber(String(amount || 0))?.toLocaleString() ?? '—'
}

/** The same, but a missing one is empty. */
export const givenAmount = (amount: number | string | null | undefined) => ((amount ?? '') === '' ? '' : pageAmount(amount))
