import {useReducer} from 'react'

/**
 * State that is changed by functions alone. `useState` keeps one that changes nothing until the next drawing, and what
 * is set during that drawing is then worked out twice: a new query would be asked for twice.
 */
export const useHeld = <Held>(start: () => Held) =>
  useReducer((held: Held, change: (held: Held) => Held) => change(held), undefined, start)
