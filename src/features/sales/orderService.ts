import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {IDEMPOTENCY_HEADER, newIdempotencyKey} from '@/core/http/idempotency'
import {fieldsIn, listIn, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import {documentIn, documentLister, type QuoteItem, type SalesDocument} from './salesDocument'

export interface OrderRecord extends SalesDocument {
  orderNo?: string | null
  items?: QuoteItem[] | null
  /** What has been received so far, as the server counts it. */
  paidAmount?: number | string | null
}

/** What the editor says. */
export interface OrderInput {
  items: QuoteItem[]
  totalAmount: number
  metadata?: Record<string, unknown>
}

export interface OrderPayment {
  id?: string
  amount?: number | string | null
  method?: string | null
  paidAt?: string | null
  remark?: string | null
  /** With any other than "confirmed" it doesn't count yet. */
  status?: string | null
  /** "pending" while it waits for approval; a "rejected" one can't be submitted again. */
  approvalStatus?: string | null
}

interface PaymentInput {
  amount: number
  paidAt: string | null
  method: string | null
  remark: string | null
}

const orderIn = documentIn<OrderRecord>

const once = (key: string) => ({headers: {[IDEMPOTENCY_HEADER]: key}})

export const listOrders = documentLister<OrderRecord>('orders')

export const getOrder = async (id: string, options?: CallOptions) =>
  id ? orderIn(await apiClient.get(path`/orders/${id}`, options)) : null

export const createOrder = async (body: OrderInput & {customerId: string; status: string}, key = newIdempotencyKey()) =>
  orderIn(await apiClient.post('/orders', body, once(key)))

export const updateOrder = async (id: string, body: OrderInput | {status: string}) =>
  orderIn(await apiClient.put(path`/orders/${id}`, body))

export async function deleteOrder(id: string) {
  await apiClient.delete(path`/orders/${id}`)
}

export async function listOrderPayments(orderId: string, options?: CallOptions): Promise<OrderPayment[]> {
  const result = answerDataOrBody(await apiClient.get(path`/orders/${orderId}/payments`, options))
  // Money that was paid shows even without an id.
  return listIn(Array.isArray(result) ? result : fieldsIn(result).records, withTexts<OrderPayment>())
}

export const addOrderPayment = async (orderId: string, body: PaymentInput, key = newIdempotencyKey()) =>
  answerDataOrBody(await apiClient.post(path`/orders/${orderId}/payments`, body, once(key)))
