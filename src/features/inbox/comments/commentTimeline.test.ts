import type {CommentEvent, CommentRecord} from '@/features/inbox/commentService'
import {buildCommentTimeline} from './commentTimeline'

const at = (minute: number) => new Date(Date.UTC(2026, 0, 1, 0, minute)).toISOString()

const said = (id: string, minute: number, parentExternalId?: string): CommentRecord => ({
  id,
  direction: 'inbound',
  externalCommentId: id,
  parentExternalId,
  commentedAt: at(minute),
})

const event = (type: string, createdAt?: string) => ({id: type, type, createdAt})

test.each<[string, CommentRecord[], CommentEvent[], string]>([
  ['replies stand one step in, by time', [said('a', 1), said('b', 2, 'a'), said('c', 3), said('d', 4, 'a'), said('e', 5, 'b')], [], 'a >b >d >e c'],
  ['a missing parent, or itself, makes it top-level', [said('a', 1, 'gone'), said('b', 2, 'b')], [], 'a b'],
  ['a loop of parents is left out', [said('a', 1, 'b'), said('b', 2, 'a'), said('c', 3)], [], 'c'],
  ['a known event follows the comments of its time', [said('a', 1), said('b', 2)], [event('claim', at(1)), event('note', at(1))], 'a claim b'],
  ['no readable time is the oldest', [said('a', 1), {...said('b', 2), commentedAt: 'soon'}], [event('close')], 'b close a'],
])('%s', (_, records, events, order) => {
  const rows = buildCommentTimeline({records, events, reads: [], separator: ', '})
  expect(rows.map(row => (row.kind === 'comment' && row.nested ? '>' : '') + row.id).join(' ')).toBe(order)
})

test.each<[Partial<CommentRecord>, string, boolean]>([
  [{}, 'Sara、Wei', true],
  [{commentedAt: at(3)}, 'Wei', true],
  [{commentedAt: null, externalCommentId: ''}, '', false],
  [{direction: 'outbound'}, '', false],
])('a comment with %j was read by %p, and can be picked: %p', (fields, readBy, pickable) => {
  const reads = [{name: 'Sara', readAt: at(2)}, {name: 'Wei', readAt: at(3)}]
  const records = [{...said('a', 2), ...fields}]
  expect(buildCommentTimeline({records, events: [], reads, separator: '、'})).toMatchObject([{readBy, pickable}])
})
