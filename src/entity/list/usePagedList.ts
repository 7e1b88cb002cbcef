import {useEffect, useEffectEvent, useState} from 'react'
import {failureText} from '@/core/feedback/failureText'
import {ApiError} from '@/core/http/ApiError'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {useDeletions} from './deletions'

export interface Page<Row> {
  items: Row[]
  /** How many rows there are on all pages. */
  total: number
}

interface LoadedPage<Row> extends Page<Row> {
  /** How many more entries the page had, which were no rows. */
  dropped?: number
  /** The server left out some of what matches. */
  truncated?: boolean
}

export interface PagedListOptions {
  /** What the rows are, as "customers": one that is deleted on its page then leaves the list. */
  entity?: string
  pageSize?: number
  /** While false the server is not asked. */
  enabled?: boolean
  /** After a change of the query the old rows stay until the new ones are there; otherwise they go at once. */
  keepRows?: boolean
  /** Only `total` or an empty page ends the list; otherwise a page that isn't full is the last one, too. */
  endsAtTotal?: boolean
}

export interface PagedListState<Row> extends Page<Row> {
  /** The first page of a new query is on its way. */
  loading: boolean
  refreshing: boolean
  loadingMore: boolean
  hasMore: boolean
  /** Why the last load failed. With rows beside it, it was a further page that failed. */
  error: string | null
  /** For a list that asks again for a failed page when its end is next reached, and not by a button. */
  moreFailed?: boolean
  /** Another text whenever the rows are those of another query. */
  shownQuery: string
  refresh: () => void
  /** Asks for the next page, if there is one and nothing else is on its way. */
  loadMore: () => void
  /** Asks again for the further page that failed. */
  retryMore: () => void
}

interface ChangeablePagedList<Row> extends PagedListState<Row> {
  /** The HTTP status of `error`, if it has one. */
  errorStatus?: number
  /** As the last page that came said. */
  truncated?: boolean
  /**
   * Shows every row as `change` gives it at once, and takes only that back if `saving` fails; tells whether it held.
   * No load that was sent before its end undoes it. `change` returns a row that it doesn't concern as it is.
   */
  changeRows: (change: RowChange<Row>, saving: Promise<unknown>) => Promise<boolean>
}

type RowChange<Row> = (row: Row) => Row

interface Load {
  kind: 'initial' | 'refresh' | 'more'
  page: number
}

interface Held<Row> extends Page<Row> {
  identity: string
  query: string
  shownQuery: string
  /** The one load that counts. The answer of any other is dropped. */
  running: Load | null
  page: number
  /** With the rows that came twice because the pages had moved on the server. */
  received: number
  /** Rows deleted since the last page came: as many have moved up, on the server, into pages that were read. */
  deleted: number
  hasMore: boolean
  error: string | null
  errorStatus?: number
  truncated?: boolean
  /** Changes that the server hasn't answered yet: they lie over the rows. */
  unsaved: RowChange<Row>[]
  /** Changes that were saved while a load was on its way, whose answer may not know of them. */
  missed: {by: Load; change: RowChange<Row>}[]
}

const FIRST_PAGE = 1

/**
 * A list that the server gives page by page: `load` answers one page of what `query` asks for.
 * The query is compared by its content, and the rows belong to who is signed in.
 */
export function usePagedList<Row extends {id: string}>(
  query: unknown,
  load: (page: number, pageSize: number) => Promise<LoadedPage<Row>>,
  {entity, pageSize = 20, enabled = true, keepRows = false, endsAtTotal = false}: PagedListOptions = {},
): ChangeablePagedList<Row> {
  const identity = useIdentity()
  const queryText = JSON.stringify([identity, query])
  const [held, setHeld] = useState(() => startOf<Row>(identity, queryText))

  let list = held
  if (held.query !== queryText) {
    const next = {...startOf<Row>(identity, queryText), unsaved: held.identity === identity ? held.unsaved : []}
    const {items, total, truncated, shownQuery} = held
    list = keepRows && held.identity === identity ? {...next, items, total, truncated, shownQuery} : next
    setHeld(list)
  }

  const {running} = list
  const mayAsk = enabled && identity !== ''
  const ask = useEffectEvent((page: number) => load(page, pageSize))
  useEffect(() => {
    if (!running || !mayAsk) return
    const settle = (change: (list: Held<Row>) => Held<Row>) =>
      setHeld(list => (list.running === running ? change(list) : list))
    ask(running.page).then(
      page => settle(list => withPage(list, running, page, pageSize, endsAtTotal)),
      error => settle(list => withFailure(list, running, error)),
    )
  }, [running, mayAsk, pageSize, endsAtTotal])

  useDeletions(entity, id => setHeld(list => withoutRow(list, id, pageSize)))

  const isRunning = (kind: Load['kind']) => mayAsk && running?.kind === kind
  const start = (kind: Load['kind'], page: number) => (list: Held<Row>) => ({
    ...list,
    error: null,
    errorStatus: undefined,
    // After a failure nobody knows where the list ends.
    hasMore: list.hasMore || list.error !== null,
    running: {kind, page},
  })
  const startMore = (list: Held<Row>) => start('more', nextPageOf(list, pageSize))(list)
  const changeRows = async (change: RowChange<Row>, saving: Promise<unknown>) => {
    setHeld(list => ({...list, unsaved: [...list.unsaved, change]}))
    const isSaved = await saving.then(() => true, () => false)
    setHeld(list => withChangeEnded(list, change, isSaved))
    return isSaved
  }
  return {
    items: changed(list.items, list.unsaved),
    changeRows,
    total: list.total,
    loading: isRunning('initial'),
    refreshing: isRunning('refresh'),
    loadingMore: isRunning('more'),
    hasMore: list.hasMore,
    error: list.error,
    errorStatus: list.errorStatus,
    truncated: list.truncated,
    shownQuery: list.shownQuery,
    refresh: () => setHeld(start('refresh', FIRST_PAGE)),
    loadMore: () => setHeld(list => (list.running || !list.hasMore ? list : startMore(list))),
    retryMore: () => setHeld(list => (list.running || !list.error ? list : startMore(list))),
  }
}

const startOf = <Row>(identity: string, query: string): Held<Row> => ({
  identity,
  query,
  shownQuery: query,
  running: {kind: 'initial', page: FIRST_PAGE},
  items: [],
  total: 0,
  page: 0,
  received: 0,
  deleted: 0,
  hasMore: true,
  error: null,
  unsaved: [],
  missed: [],
})

const changed = <Row>(rows: Row[], changes: RowChange<Row>[]) => changes.reduce((all, change) => all.map(change), rows)

function withChangeEnded<Row>(list: Held<Row>, change: RowChange<Row>, isSaved: boolean): Held<Row> {
  if (!list.unsaved.includes(change)) return list
  const unsaved = list.unsaved.filter(other => other !== change)
  if (!isSaved) return {...list, unsaved}
  const missed = list.running ? [...list.missed, {by: list.running, change}] : []
  return {...list, unsaved, missed, items: list.items.map(change)}
}

function withPage<Row extends {id: string}>(
  list: Held<Row>,
  {kind, page}: Load,
  {items, total, dropped = 0, truncated}: LoadedPage<Row>,
  pageSize: number,
  endsAtTotal: boolean,
): Held<Row> {
  const isNext = kind === 'more'
  const sent = items.length + dropped
  const received = sent + (isNext ? Math.min(list.received, (page - 1) * pageSize) : 0)
  const hasMore = sent >= (endsAtTotal ? 1 : pageSize) && received < total
  // A page that was read again brings only the few rows that moved up.
  const goesOn = isNext && hasMore && page <= list.page
  const rows = changed(items, list.missed.flatMap(({by, change}) => (by === list.running ? [change] : [])))
  return {
    ...list,
    running: goesOn ? {kind, page: page + 1} : null,
    shownQuery: list.query,
    items: isNext ? withoutRepeats(list.items, rows) : rows,
    missed: [],
    total,
    truncated,
    page,
    received,
    deleted: 0,
    hasMore,
  }
}

const nextPageOf = <Row>({page, deleted}: Held<Row>, pageSize: number) =>
  Math.max(FIRST_PAGE, page + 1 - Math.ceil(deleted / pageSize))

function withoutRow<Row extends {id: string}>(list: Held<Row>, id: string, pageSize: number): Held<Row> {
  const items = list.items.filter(row => row.id !== id)
  if (items.length === list.items.length) return list
  const next = {...list, items, total: Math.max(0, list.total - 1), deleted: list.deleted + 1}
  // An answer that is on its way may still hold the row, or count it.
  const {running} = list
  const page = running?.kind === 'more' ? nextPageOf(next, pageSize) : FIRST_PAGE
  return {...next, running: running && {...running, page}}
}

function withoutRepeats<Row extends {id: string}>(rows: Row[], next: Row[]): Row[] {
  const ids = new Set(rows.map(row => row.id))
  return [...rows, ...next.filter(row => !ids.has(row.id))]
}

/** A further page that failed leaves the rows; without a first page there are none. */
function withFailure<Row>(list: Held<Row>, {kind}: Load, reason: unknown): Held<Row> {
  const error = failureText(reason)
  const errorStatus = reason instanceof ApiError ? reason.status : undefined
  const failed = {...list, running: null, shownQuery: list.query, error, errorStatus, hasMore: false}
  return kind === 'more' ? failed : {...failed, items: [], total: 0, truncated: false}
}
