import type {CommentEvent, CommentRecord, CommentThreadDetail} from '@/features/inbox/commentService'

const COMMENT_EVENT_TYPES = ['claim', 'transfer', 'release', 'close', 'reopen']

type CommentRow = CommentRecord & {kind: 'comment'; nested: boolean; pickable: boolean; readBy: string}

export type CommentTimelineItem = CommentRow | (CommentEvent & {kind: 'event'})

type TimelineInput = Pick<CommentThreadDetail, 'records' | 'events' | 'reads'> & {separator: string}

/** Only what the platform knows by an id can be answered there. */
export const isPickableComment = ({direction, externalCommentId}: CommentRecord) =>
  direction === 'inbound' && Boolean(externalCommentId)

/** What has no readable time counts as the oldest. */
const timeOf = (time?: string | null) => Date.parse(time ?? '') || 0

/** Oldest first. All replies, however deep, stand one step in under their top-level comment. */
export function buildCommentTimeline({records, events, reads, separator}: TimelineInput): CommentTimelineItem[] {
  const readers = reads.filter(({name}) => name).map(({name, readAt}) => ({name, until: timeOf(readAt)}))

  function rowOf(record: CommentRecord, nested: boolean): CommentRow {
    const time = record.direction === 'inbound' ? timeOf(record.commentedAt) : 0
    const readBy = readers.flatMap(({name, until}) => (time && until >= time ? [name] : [])).join(separator)
    return {kind: 'comment', nested, pickable: isPickableComment(record), readBy, ...record}
  }

  // The walk starts at the top, so it never enters a chain of parents that loops.
  const replies = repliesByParent(records)
  const under = (parent?: CommentRecord): CommentRecord[] => (replies.get(parent) ?? []).flatMap(reply => [reply, ...under(reply)])

  const comments = (replies.get(undefined) ?? []).map(top => {
    const descendants = under(top).sort((one, other) => timeOf(one.commentedAt) - timeOf(other.commentedAt))
    return {time: timeOf(top.commentedAt), rows: [rowOf(top, false), ...descendants.map(reply => rowOf(reply, true))]}
  })
  const changes = events
    .filter(({type}) => COMMENT_EVENT_TYPES.includes(type))
    .map(event => ({time: timeOf(event.createdAt), rows: [{...event, kind: 'event' as const}]}))
  return [...comments, ...changes].sort((one, other) => one.time - other.time).flatMap<CommentTimelineItem>(({rows}) => rows)
}

/** Those without a loaded parent stand under `undefined`. */
function repliesByParent(records: CommentRecord[]) {
  const known = new Map(records.map(record => [record.externalCommentId, record]))
  const replies = new Map<CommentRecord | undefined, CommentRecord[]>()
  for (const record of records) {
    const named = record.parentExternalId ? known.get(record.parentExternalId) : undefined
    const parent = named === record ? undefined : named
    const siblings = replies.get(parent) ?? []
    siblings.push(record)
    replies.set(parent, siblings)
  }
  return replies
}
