import {useLayoutEffect} from 'react'
import {act, renderHook} from '@testing-library/react-native'
import {FriendlyError} from '@/core/feedback/FriendlyError'
import {useAuthStore} from '@/core/identity/authStore'
import {translate} from '@/core/language/i18n'
import {announceDeletion} from './deletions'
import {usePagedList, type Page, type PagedListOptions} from './usePagedList'

interface Row {
  id: string
}

const signIn = (id: string | null, tenantId = 't1') =>
  useAuthStore.setState({user: id ? {id, tenantId, name: id, email: ''} : null, isAuthenticated: id !== null})

const rows = (from: number, to: number): Row[] =>
  Array.from({length: to - from + 1}, (_, i) => ({id: String(from + i)}))

/** A list whose answers the test gives when it wants, to the oldest waiting load first. */
function open(options?: PagedListOptions, query: unknown = 'a') {
  const asked: string[] = []
  const waiting: {answer: (page: Page<Row>) => void; fail: (error: unknown) => void}[] = []
  const hook = renderHook(
    ({query, options}: {query: unknown; options?: PagedListOptions}) =>
      usePagedList<Row>(
        query,
        page => {
          asked.push(`${JSON.stringify(query)} ${page}`)
          return new Promise((answer, fail) => waiting.push({answer, fail}))
        },
        options,
      ),
    {initialProps: {query, options}},
  )
  return {
    asked,
    now: () => hook.result.current,
    ids: () => hook.result.current.items.map(row => row.id),
    do: (action: 'refresh' | 'loadMore' | 'retryMore') => act(() => hook.result.current[action]()),
    turnTo: (query: unknown, next = options) => hook.rerender({query, options: next}),
    answer: (items: Row[], total: number) => act(async () => waiting.shift()?.answer({items, total})),
    fail: (error: unknown) => act(async () => waiting.shift()?.fail(error)),
  }
}

beforeEach(() => signIn('layla'))

it.each([
  ['exactly two full pages', 40, [20, 20], false],
  ['one row on a third page', 41, [20, 20], true],
  ['a page that is not full', 90, [20, 7], false],
  ['an empty list', 0, [0], false],
])('%s: asks for more only when there is more', async (_, total, pages, hasMore) => {
  const list = open()
  expect(list.now()).toMatchObject({loading: true, hasMore: true, items: []})
  let held = 0
  for (const [index, size] of pages.entries()) {
    if (index > 0) list.do('loadMore')
    await list.answer(rows(held + 1, held + size), total)
    held += size
  }
  expect(list.now()).toMatchObject({total, hasMore, loading: false, loadingMore: false})
  expect(list.ids()).toHaveLength(held)
})

it('with `endsAtTotal` goes on after a short page, and ends at an empty one', async () => {
  const list = open({endsAtTotal: true})
  await list.answer(rows(1, 7), 90)
  expect(list.now().hasMore).toBe(true)
  list.do('loadMore')
  await list.answer([], 90)
  expect(list.now().hasMore).toBe(false)
})

it('goes on after a page that is short by dropped entries', async () => {
  const load = async () => ({items: rows(1, 19), total: 41, dropped: 1})
  const {result} = renderHook(() => usePagedList('a', load))
  await act(async () => {})
  expect(result.current).toMatchObject({loading: false, hasMore: true})
})

it('adds no row twice when the pages have moved, yet counts it', async () => {
  const list = open()
  await list.answer(rows(1, 20), 40)
  list.do('loadMore')
  await list.answer([{id: '20'}, ...rows(21, 39)], 40)
  expect(list.ids()).toEqual(rows(1, 39).map(row => row.id))
  expect(list.now().hasMore).toBe(false)
})

it('asks for one page at a time', async () => {
  const list = open()
  list.do('loadMore')
  await list.answer(rows(1, 20), 100)
  list.do('refresh')
  list.do('loadMore')
  expect(list.now()).toMatchObject({refreshing: true, loadingMore: false, items: rows(1, 20)})
  await list.answer(rows(1, 20), 100)
  list.do('loadMore')
  list.do('loadMore')
  expect(list.asked).toEqual(['"a" 1', '"a" 1', '"a" 2'])
})

it('drops what comes too late, and is never left busy', async () => {
  const list = open()
  await list.answer(rows(1, 20), 100)
  list.do('loadMore')
  list.turnTo('b')
  expect(list.now()).toMatchObject({loading: true, loadingMore: false, items: []})
  await list.answer(rows(21, 40), 100)
  expect(list.now()).toMatchObject({loading: true, items: []})
  await list.answer(rows(7, 8), 2)
  expect(list.now()).toMatchObject({loading: false, loadingMore: false, refreshing: false, items: rows(7, 8)})
  expect(list.asked).toEqual(['"a" 1', '"a" 2', '"b" 1'])
})

it('drops the former answer also when it comes between the drawing of a new query and its load', async () => {
  let answerFormer = (_: Page<Row>) => undefined as void
  const former = {then: (answer: typeof answerFormer) => void (answerFormer = answer)} as unknown as Promise<Page<Row>>
  const {result, rerender} = renderHook(
    ({query}: {query: string}) => {
      useLayoutEffect(() => {
        if (query === 'b') answerFormer({items: rows(1, 3), total: 3})
      }, [query])
      return usePagedList<Row>(query, () => (query === 'a' ? former : Promise.resolve({items: rows(8, 9), total: 2})))
    },
    {initialProps: {query: 'a'}},
  )
  await act(async () => rerender({query: 'b'}))
  expect(result.current).toMatchObject({loading: false, items: rows(8, 9), total: 2})
})

it('does not load again for a query of the same content', () => {
  const list = open(undefined, {status: 'won'})
  list.turnTo({status: 'won'})
  expect(list.asked).toHaveLength(1)
})

it('keeps the old rows until the new query has answered, if told so', async () => {
  const list = open({keepRows: true})
  await list.answer(rows(1, 3), 3)
  const {shownQuery} = list.now()
  list.turnTo('b')
  expect(list.now()).toMatchObject({loading: true, items: rows(1, 3), total: 3, shownQuery})
  await list.answer(rows(8, 9), 2)
  expect(list.now()).toMatchObject({loading: false, items: rows(8, 9)})
  expect(list.now().shownQuery).not.toBe(shownQuery)
})

it.each([
  ['another person', 'omar', 't1'],
  ['the same person in another workspace', 'layla', 't2'],
])('never shows the rows to %s', async (_, id, tenantId) => {
  const list = open({keepRows: true})
  await list.answer(rows(1, 3), 3)
  act(() => signIn(id, tenantId))
  expect(list.now()).toMatchObject({items: [], total: 0, loading: true})
  expect(list.asked).toHaveLength(2)
  act(() => signIn(null))
  expect(list.now()).toMatchObject({items: [], loading: false})
  expect(list.asked).toHaveLength(2)
})

it('keeps the rows when a further page fails, and asks for that page again only when told to', async () => {
  const list = open()
  await list.answer(rows(1, 20), 100)
  list.do('loadMore')
  await list.fail(new FriendlyError('No network'))
  expect(list.now()).toMatchObject({error: 'No network', hasMore: false, loadingMore: false, items: rows(1, 20)})
  list.do('loadMore')
  expect(list.asked).toHaveLength(2)
  list.do('retryMore')
  expect(list.now()).toMatchObject({error: null, loadingMore: true})
  await list.answer(rows(21, 40), 100)
  expect(list.now()).toMatchObject({error: null, hasMore: true, items: rows(1, 40)})
  expect(list.asked).toEqual(['"a" 1', '"a" 2', '"a" 2'])
})

it('claims no end of the list while it starts anew after a further page has failed', async () => {
  const list = open()
  await list.answer(rows(1, 20), 100)
  list.do('loadMore')
  await list.fail(new FriendlyError('No network'))
  list.do('refresh')
  expect(list.now()).toMatchObject({refreshing: true, error: null, hasMore: true})
})

it('empties the list when its first page fails', async () => {
  const list = open()
  await list.answer(rows(1, 20), 100)
  list.do('refresh')
  await list.fail('nonsense')
  expect(list.now()).toMatchObject({error: translate('errors.unknown'), items: [], total: 0, hasMore: false, refreshing: false})
  list.do('refresh')
  await list.answer(rows(1, 2), 2)
  expect(list.now()).toMatchObject({error: null, items: rows(1, 2)})
})

it('waits while it is switched off', () => {
  const list = open({enabled: false})
  expect(list.now()).toMatchObject({loading: false, items: []})
  expect(list.asked).toEqual([])
  list.turnTo('a', {enabled: true})
  expect(list.now().loading).toBe(true)
  expect(list.asked).toEqual(['"a" 1'])
})

describe('a record that is deleted elsewhere', () => {
  const remove = (entity: string, id: string) => act(() => announceDeletion(entity, id))

  it.each([
    ['leaves the list and its total', 'customers', '2', ['1', '3'], 2],
    ['means nothing to a list that does not hold it', 'customers', '9', ['1', '2', '3'], 3],
    ['means nothing to a list of another kind', 'leads', '2', ['1', '2', '3'], 3],
  ])('%s, without a request', async (_, entity, id, ids, total) => {
    const list = open({entity: 'customers'})
    await list.answer(rows(1, 3), 3)
    remove(entity, id)
    expect([list.ids(), list.now().total, list.asked.length]).toEqual([ids, total, 1])
  })

  it('costs no row that has moved up into a page already read', async () => {
    const list = open({entity: 'customers', pageSize: 3})
    await list.answer(rows(1, 3), 7)
    remove('customers', '1')
    list.do('loadMore')
    await list.answer(rows(2, 4), 6)
    await list.answer(rows(5, 7), 6)
    expect(list.asked).toEqual(['"a" 1', '"a" 1', '"a" 2'])
    expect(list.now()).toMatchObject({items: rows(2, 7), hasMore: false})
  })

  it('does not come back with an answer that was on its way', async () => {
    const list = open({entity: 'customers'})
    await list.answer(rows(1, 2), 2)
    list.do('refresh')
    remove('customers', '1')
    await list.answer(rows(1, 2), 2)
    expect(list.ids()).toEqual(['2'])
  })
})
