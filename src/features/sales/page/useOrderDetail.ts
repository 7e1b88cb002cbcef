import type {CallOptions} from '@/core/http/apiClient'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getOrder, listOrderPayments} from '@/features/sales/orderService'

async function loadOrder(id: string, quietly?: CallOptions) {
  const payments = listOrderPayments(id, quietly)
  // A quiet refresh fails as a whole, and the payments in sight stay.
  const [order, shown] = await Promise.all([getOrder(id, quietly), quietly ? payments : payments.catch(() => null)])
  return order && {...order, payments: shown}
}

/** An order with its payments. These are null when they alone failed: "none" would invite recording one twice. */
export const useOrderDetail = (id: string) =>
  useLoaded(id, options => loadOrder(id, options), {enabled: id !== '', entity: 'orders'})
