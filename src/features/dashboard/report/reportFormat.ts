import {listIn} from '@/core/http/listIn'
import {plainNumber} from '@/features/dashboard/dashboardFormat'

type Sent = number | null | undefined

const written = (write: (value: number) => string) => (value: Sent) =>
  Number.isFinite(Number(value ?? NaN)) ? write(Number(value)) : '-'

export const countText = written(String)
export const amountText = written(plainNumber)
export const percentText = written(value => `${value}%`)

/** The entries of a report's list, which needn't have an id or even a name. */
export const entriesIn = <Entry extends object>(list: Entry[] | null | undefined) =>
  listIn(list, (entry): entry is Entry => typeof entry === 'object' && entry !== null)
