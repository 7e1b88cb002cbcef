import {useState} from 'react'
import {retrying} from '@/core/feedback/retrying'

/** Without a connection the map's own script has failed too: with `mapKey` as its key, Retry loads its page anew. */
export function useMapRetry(reload: () => unknown) {
  const [mapKey, setMapKey] = useState(0)
  const onRetry = retrying(() => {
    setMapKey(before => before + 1)
    return reload()
  })
  return {mapKey, onRetry}
}
