import {dotted} from '@/core/language/dotted'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useRuntimeText} from '@/core/language/useT'
import {eventLabel, pickCustomerName, pickPartnerName, pickRegionName} from '@/features/dispatch/dispatchNames'
import type {DispatchRecord} from '@/features/dispatch/dispatchService'
import {DispatchCard} from '@/features/dispatch/list/DispatchCard'
import {openDispatch} from '@/features/dispatch/openDispatch'

export function SentDispatchCard({dispatch}: {dispatch: DispatchRecord}) {
  const {id, lead, customer, status, region, dispatchedAt, lastEventType, lastEventAt, followupCount} = dispatch
  const language = useLanguage()
  const runtimeText = useRuntimeText()
  const lastEvent = lastEventType && dotted(language, eventLabel(lastEventType, runtimeText), formatDateTime(lastEventAt, language))
  return (
    <DispatchCard
      customerName={pickCustomerName(lead?.metadata) || pickCustomerName(customer?.metadata)}
      status={status}
      counterpartyName={pickPartnerName(dispatch)}
      regionName={pickRegionName(region, language)}
      timeLabel={formatDateTime(dispatchedAt, language)}
      lastEventLabel={lastEvent || undefined}
      followupCount={followupCount}
      onPress={() => openDispatch(id)}
    />
  )
}
