import {useEffect, useState} from 'react'
import {secureStorage} from '@/core/device/secureStorage'
import {captureEvent} from '@/core/feedback/telemetry'

const ignore = () => undefined

/** Whether a card should show that it can be swiped: once on a device, for all lists together. */
export function useSwipeHint(enabled = true) {
  const [unseen, setUnseen] = useState(false)
  useEffect(() => {
    if (!enabled) return
    let counts = true
    secureStorage.isCustomerSwipeHintShown().then(shown => counts && setUnseen(!shown), ignore)
    return () => {
      counts = false
      setUnseen(false)
    }
  }, [enabled])

  const markShown = () => {
    setUnseen(false)
    secureStorage.markCustomerSwipeHintShown().catch(ignore)
    captureEvent('card.swipe.hint.shown', {entityType: 'customer'})
  }
  return {shouldHint: enabled && unseen, markShown}
}
