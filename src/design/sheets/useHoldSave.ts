import {createContext, useContext, useEffect, useState} from 'react'

/** Runs `work`, which must not touch the form once `closed` has fired. */
type HoldSave = (work: (closed: AbortSignal) => Promise<void>) => Promise<void>

/** On a page there is no Save to hold, and the work goes on whatever becomes of the page. */
export const HoldSaveContext = createContext<HoldSave>(work => work(new AbortController().signal))

/** For an input whose value is still on its way, as an uploading file: the sheet round it can't be saved meanwhile. */
export const useHoldSave = () => useContext(HoldSaveContext)

/** The sheet's side. The work belongs to the open sheet, not to the input, which may be hidden or covered meanwhile. */
export function useSaveHolds(open: boolean): [held: boolean, holdSave: HoldSave] {
  const [running] = useState(() => new Set<AbortController>())
  const [held, setHeld] = useState(false)

  useEffect(() => (open ? () => running.forEach(hold => hold.abort()) : undefined), [open, running])

  const holdSave: HoldSave = work => {
    const hold = new AbortController()
    const release = () => {
      running.delete(hold)
      setHeld(running.size > 0)
    }
    running.add(hold)
    setHeld(true)
    hold.signal.addEventListener('abort', release)
    return work(hold.signal).finally(release)
  }

  return [held, holdSave]
}
