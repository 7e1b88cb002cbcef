import {listIn} from '@/core/http/listIn'
import {formatNumber} from '@/core/language/format'
import {plainNumber} from '@/features/dashboard/dashboardFormat'

type Sent = number | null | undefined

const written = (write: (value: number, language: string) => string) => (value: Sent, language: string) =>
  Number.isFinite(Number(value ?? NaN)) ? write(Number(value), language) : '-'

export const figureText = written(plainNumber)
export const percentText = written((value, language) => `${formatNumber(value, language, 1)}%`)

/** The entries of a report's list, which needn't have an id or even a name. */
export const entriesIn = <Entry extends object>(list: Entry[] | null | undefined) =>
  listIn(list, (entry): entry is Entry => typeof entry === 'object' && entry !== null)
