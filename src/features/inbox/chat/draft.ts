import {createStore, type StoreApi} from 'zustand'

interface DraftState {
  text: string
  /** What was written, if `text` is its translation. */
  original: string
  /** Where the input is to set its caret, after a change that it hasn't made itself. */
  caret?: number
  write: (text: string, caret?: number) => void
  /** Empties it as `sent` leaves it, unless something else stands there by now. */
  clear: (sent: string) => void
}

export type Draft = StoreApi<DraftState>

export const isWritten = ({text}: DraftState) => text.trim() !== ''

/**
 * A text on its way into a conversation, whose state holds it apart: a typed letter draws the composer alone. What sends it
 * takes it from `getState()`, as a busy phone tells of the last letter and of the press on Send at once, and draws after both.
 */
export const createDraft = (): Draft =>
  createStore<DraftState>((set, get) => ({
    text: '',
    original: '',
    write: (text, caret) => set({text, caret, ...(!text.trim() && {original: ''})}),
    clear(sent) {
      if (get().text.trim() === sent.trim()) get().write('')
    },
  }))
