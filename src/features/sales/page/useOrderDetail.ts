import {useLoaded} from '@/entity/loading/useLoaded'
import {getOrder, listOrderPayments} from '@/features/sales/orderService'

async function loadOrder(id: string) {
  const [order, payments] = await Promise.all([getOrder(id), listOrderPayments(id).catch(() => null)])
  return order && {...order, payments}
}

/** An order with its payments. These are null when they alone failed: "none" would invite recording one twice. */
export const useOrderDetail = (id: string) => useLoaded(id, () => loadOrder(id), {enabled: id !== ''})
