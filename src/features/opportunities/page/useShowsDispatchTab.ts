import {messageOf} from '@/core/feedback/messageOf'
import type {CallOptions} from '@/core/http/apiClient'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getOpportunityDispatchEnabled} from '@/features/opportunities/opportunityService'

/** A provider that has switched the dispatch of opportunities off still sees those that were made. */
export function useShowsDispatchTab(opportunityId: string, dispatchCount: number) {
  const {isProviderTenant} = useDispatchPermissions()
  const load = (options?: CallOptions) =>
    getOpportunityDispatchEnabled(options).catch(error => {
      console.error('[OpportunityDetail] load dispatch settings failed', {opportunityId, error: messageOf(error)})
      throw error
    })
  const {data: switchedOn = false} = useLoaded(opportunityId, load, {enabled: isProviderTenant})
  return isProviderTenant && (switchedOn || dispatchCount > 0)
}
