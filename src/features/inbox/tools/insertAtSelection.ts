export interface TextSelection {
  start: number
  end: number
}

const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

/** Replaces what is selected, or appends. The selection may stem from an earlier, longer text. */
export function insertAtSelection(text: string, selection: TextSelection | null | undefined, insert: string) {
  const start = within(selection?.start ?? text.length, 0, text.length)
  const end = within(selection?.end ?? start, start, text.length)
  return {text: text.slice(0, start) + insert + text.slice(end), caret: start + insert.length}
}
