import {useEffect, useState} from 'react'
import {useLoaded} from '@/entity/loading/useLoaded'
import {checkPartnerName} from '@/features/dispatch/partnershipService'

const PAUSE_MS = 500

/**
 * Whether another partner has this name, asked when the typing pauses. An answer holds until the next one, or until
 * the name is empty, as it is in a form that is closed or loading.
 */
export function useNameCheck(providerId: string, name: string, excludeId?: string | null) {
  // With its round, the same name is asked for again after a check that failed.
  const [asked, setAsked] = useState({name: '', round: 0})
  if (asked.name && !name) setAsked({...asked, name})

  useEffect(() => {
    if (!name) return
    const timer = setTimeout(() => setAsked(({round}) => ({name, round: round + 1})), PAUSE_MS)
    return () => clearTimeout(timer)
  }, [name])

  const enabled = asked.name !== ''
  // A check that fails stops nobody.
  const check = () => checkPartnerName(providerId, asked.name, excludeId).catch(() => null)
  return useLoaded(asked, check, {enabled, keepData: enabled}).data?.available === false
}
