import {useLoaded} from '@/entity/loading/useLoaded'
import {fetchSalesSummary} from './summaryService'

/** The sales summary of who is signed in. After a failure the last one stays. */
export function useDashboardSummary({enabled = true} = {}) {
  const {loading, ...summary} = useLoaded(null, options => fetchSalesSummary({ownerId: 'me'}, options), {enabled})
  return {...summary, loading: loading || (summary.refreshing && !summary.data)}
}
