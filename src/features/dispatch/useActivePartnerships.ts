import {useEffect, useEffectEvent} from 'react'
import {reportFailure} from '@/core/feedback/reportFailure'
import {useT} from '@/core/language/useT'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listActivePartnerships, type PartnershipRecord} from './partnershipService'

const NONE: PartnershipRecord[] = []

/** Loads each time `enabled` turns true; the last list stays meanwhile, and after a failure. */
export function useActivePartnerships(providerId: string | null | undefined, enabled: boolean) {
  const t = useT()
  const options = {enabled: enabled && Boolean(providerId), keepData: true}
  const {data, loading, error, reload} = useLoaded(providerId, () => listActivePartnerships(providerId ?? ''), options)
  const report = useEffectEvent((failure: Error) =>
    reportFailure('dispatch.loadActivePartnerships', failure, {message: t('common.loadFailed')}),
  )
  useEffect(() => {
    if (error) report(error)
  }, [error])
  return {partners: data ?? NONE, loading, source: {error, reload}}
}
