import {useState} from 'react'

/** Runs `prepare` each time `visible` becomes true, before anything is drawn: a sheet starts afresh with it. */
export function useOpening(visible: boolean, prepare: () => void) {
  const [wasVisible, setWasVisible] = useState(false)
  if (visible === wasVisible) return
  setWasVisible(visible)
  if (visible) prepare()
}
