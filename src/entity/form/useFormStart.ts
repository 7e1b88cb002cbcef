import {useState} from 'react'

/** Fills a form each time it gets another `source`, as a record that was loaded, before anything is drawn. */
export function useFormStart<Source>(source: Source, fill: () => void) {
  const [filledFrom, setFilledFrom] = useState<Source>()
  if (filledFrom === source) return
  setFilledFrom(source)
  fill()
}
