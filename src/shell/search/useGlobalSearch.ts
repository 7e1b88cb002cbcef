import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {useDebouncedSearch} from '@/design/lists/useDebouncedSearch'
import {EMPTY_SEARCH_RESULT, globalSearch} from './searchService'

type SearchPhase = 'idle' | 'loading' | 'done' | 'error'

/** The search behind the field: each pause in the typing asks the server, and only the latest answer counts. */
export function useGlobalSearch(firstText: string) {
  const [phase, setPhase] = useState<SearchPhase>('idle')
  const [result, setResult] = useState(EMPTY_SEARCH_RESULT)
  const latestRun = useRef(0)
  const askedText = useRef('')
  const {search, onSearchChange} = useDebouncedSearch(350, text => {
    if (text && text !== askedText.current) void run(text)
  })

  async function run(text: string) {
    const number = ++latestRun.current
    askedText.current = text
    setPhase('loading')
    const found = await globalSearch(text).catch(() => null)
    if (number !== latestRun.current) return
    if (found) setResult(found)
    setPhase(found ? 'done' : 'error')
  }

  function changeText(text: string) {
    onSearchChange(text)
    if (text.trim()) return
    latestRun.current += 1
    askedText.current = ''
    setPhase('idle')
  }

  const typeFirstText = useEffectEvent(() => {
    if (firstText) onSearchChange(firstText)
  })
  useEffect(() => typeFirstText(), [])

  return {text: search, changeText, phase, result, retry: () => void run(askedText.current)}
}

export type GlobalSearch = ReturnType<typeof useGlobalSearch>
