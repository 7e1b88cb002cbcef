import {hasId} from '@/core/http/listIn'
import {isRefusal} from '@/features/inbox/unwrap'
import type {ChatChannel, ChatConversation, ChatMessage, ChatNote} from './chatChannel'

type NoteCalls = Pick<ChatChannel<ChatMessage, ChatConversation>, 'listNotes' | 'addNote'>

/** Saves notes, each once: after a try without a clear answer the server's notes are looked through first. */
export function createNoteSaver(id: string, {listNotes, addNote}: NoteCalls) {
  /** By the words of such a note: those that were there before its first try. */
  const unclear = new Map<string, ChatNote[]>()

  async function findSaved(body: string, before: ChatNote[]) {
    const isNew = ({id}: ChatNote) => !before.some(note => note.id === id)
    return (await listNotes(id)).filter(note => note.body?.trim() === body && isNew(note))
  }

  async function save(body: string, held: ChatNote[]) {
    try {
      const note = await addNote(id, body)
      // It is saved, also when the answer doesn't hold it.
      return note && hasId(note) ? [note] : await listNotes(id).catch(() => [])
    } catch (error) {
      if (!isRefusal(error) && !unclear.has(body)) unclear.set(body, held)
      throw error
    }
  }

  /** Gives the notes that `held` lacks by now. */
  return async function saveNote(body: string, held: ChatNote[]) {
    const before = unclear.get(body)
    const found = before ? await findSaved(body, before) : []
    const added = found.length > 0 ? found : await save(body, held)
    unclear.delete(body)
    return added
  }
}
