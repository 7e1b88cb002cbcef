import {useLoaded} from '@/entity/loading/useLoaded'
import {fetchSalesSummary} from './summaryService'

/** The sales summary of who is signed in. After a failure the last one stays. */
export function useDashboardSummary({enabled = true} = {}) {
  const {data, error, loading, refreshing, refresh} = useLoaded(null, () => fetchSalesSummary({ownerId: 'me'}), {enabled})
  return {data, error, loading: loading || (refreshing && !data), refreshing, refresh}
}
