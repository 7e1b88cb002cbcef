import {useEffect, useEffectEvent, useReducer, useRef} from 'react'

/**
 * For a button that sends what was typed. A busy phone tells of the last letter and of the press in one go, and draws only
 * after both: what was drawn before them would send the text without that letter. So `submit` runs after that drawing.
 */
export function useSubmit(submit: () => void) {
  const isPressed = useRef(false)
  const [, draw] = useReducer((drawings: number) => drawings + 1, 0)
  const run = useEffectEvent(submit)
  useEffect(() => {
    if (!isPressed.current) return
    isPressed.current = false
    run()
  })
  return () => {
    isPressed.current = true
    draw()
  }
}
