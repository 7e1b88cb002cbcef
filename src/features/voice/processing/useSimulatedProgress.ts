import {useEffect, useEffectEvent, useState} from 'react'
import {PROCESSING_STAGES} from './processingStages'

const TICK_MS = 80
const STAGE_MS = 3500
const LAST_PAUSE_MS = 1000

/** Walks through the stages by the clock alone. Once left, it never completes. */
export function useSimulatedProgress(running: boolean, onComplete?: () => void) {
  const [shown, setShown] = useState({stageIdx: 0, progress: 0})
  const complete = useEffectEvent(() => onComplete?.())
  const {stageIdx} = shown

  useEffect(() => {
    if (!running) return
    const advance = () => setShown(now => ({...now, progress: Math.min(now.progress + TICK_MS / STAGE_MS, 1)}))
    const tick = setInterval(advance, TICK_MS)
    let timer = setTimeout(() => {
      clearInterval(tick)
      if (stageIdx < PROCESSING_STAGES.length - 1) return setShown({stageIdx: stageIdx + 1, progress: 0})
      setShown({stageIdx, progress: 1})
      timer = setTimeout(() => complete(), LAST_PAUSE_MS)
    }, STAGE_MS)
    return () => {
      clearInterval(tick)
      clearTimeout(timer)
    }
  }, [running, stageIdx])

  return shown
}
