import {useState} from 'react'
import {sameContent} from './sameContent'

/**
 * Whether a form's `draft` differs from how it opened: the `changed` of its sheet. `opening` is what the form starts
 * afresh with, as `useOpening` or `useFormStart` has it; what they fill in at once is no change.
 */
export function useChanged(opening: unknown, draft: unknown): boolean {
  const [opened, setOpened] = useState<{with: unknown; draft?: unknown}>()
  if (!opened || opened.with !== opening) {
    setOpened({with: opening})
    return false
  }
  // The form is filled in the drawing that finds another opening, and reads so in the next, which React starts at once.
  if (!('draft' in opened)) {
    setOpened({...opened, draft})
    return false
  }
  return !sameContent(opened.draft, draft)
}
