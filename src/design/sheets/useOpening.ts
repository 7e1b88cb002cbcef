import {useState} from 'react'

/**
 * Runs `prepare` each time a sheet opens, before anything is drawn, so that it starts afresh. `opened` may be a text
 * that names what the sheet is about: it then starts afresh with another text, too.
 */
export function useOpening(opened: boolean | string, prepare: () => void) {
  const [before, setBefore] = useState<boolean | string>(false)
  if (opened === before) return
  setBefore(opened)
  if (opened) prepare()
}
