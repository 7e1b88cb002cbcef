import {useState} from 'react'

/**
 * In a sheet its owner's value comes one drawing after the key, and Android would put the old text back meanwhile.
 * So an input shows what it has just sent, until the value changes.
 */
export function useEcho<Value>(value: Value): [shown: Value, echo: (sent: Value) => void] {
  const [echo, setEcho] = useState<{over: Value; sent: Value} | null>(null)
  if (echo && !Object.is(echo.over, value)) setEcho(null)
  return [echo ? echo.sent : value, sent => setEcho({over: value, sent})]
}
