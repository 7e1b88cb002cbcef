import type {ChatMessage, ChatNote} from './chatChannel'

export type ChatTimelineItem<Message> = (Message & {kind: 'message'}) | (ChatNote & {kind: 'note'})

export const timeOf = ({createdAt}: {createdAt: string}) => Date.parse(createdAt) || 0

/** Gives messages and notes as one list, newest first. What has not changed keeps its item, and so its bubble. */
export function createTimeline<Message extends ChatMessage>() {
  const made = new WeakMap<object, {item: ChatTimelineItem<Message>; time: number}>()

  function entryOf(record: Message | ChatNote, kind: 'message' | 'note') {
    const entry = made.get(record) ?? {item: {...record, kind} as ChatTimelineItem<Message>, time: timeOf(record)}
    made.set(record, entry)
    return entry
  }

  return (messages: Message[], notes: ChatNote[]) =>
    [...messages.map(message => entryOf(message, 'message')), ...notes.map(note => entryOf(note, 'note'))]
      .sort((one, other) => other.time - one.time)
      .map(({item}) => item)
}
