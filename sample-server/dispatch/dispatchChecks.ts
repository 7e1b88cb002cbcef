import type {Context} from 'hono'
import {pageOf, Refusal, type Fields} from '../answers'
import type {Dispatch, DispatchStatus} from './dispatchRecords'

/** The dispatch of the path among those that the caller may see; for an action, only in the statuses that allow it. */
export function dispatchIn(c: Context, visible: Dispatch[], ...statuses: DispatchStatus[]) {
  const dispatch = visible.find(({id}) => id === c.req.param('id'))
  if (!dispatch) throw new Refusal(404, 'notFound')
  if (statuses.length && !statuses.includes(dispatch.status)) throw new Refusal(409, 'dispatchStatus')
  return dispatch
}

/** A text that may be left out. */
export function limitedText(body: Fields, key: string, limit: number) {
  const text = body[key] ?? undefined
  if (text === undefined || (typeof text === 'string' && text.length <= limit)) return text
  throw new Refusal(422, 'invalid', {fields: key})
}

/** The lists of dispatches call their rows "items". */
export function itemsPage<Row>(c: Context, rows: Row[], view: (row: Row) => unknown) {
  const {records, total} = pageOf(c, rows)
  return {items: records.map(view), total}
}

export const countIn = (dispatches: Dispatch[], wanted: DispatchStatus) => dispatches.filter(({status}) => status === wanted).length
