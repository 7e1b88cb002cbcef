import {answerData} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {fieldsIn, pageIn, recordsIn, type RecordPage} from '@/core/http/listIn'
import {path} from '@/core/http/path'

export type CustomerRelatedKind =
  | 'followups'
  | 'dispatches'
  | 'opportunities'
  | 'quotes'
  | 'orders'
  | 'contracts'
  | 'contacts'
  | 'appointments'
  | 'payments'
  | 'revisits'

/** How many records of each kind belong to a customer. */
type CustomerSummary = Partial<Record<`${CustomerRelatedKind}Count`, number>>

export async function getCustomerSummary(id: string, options?: CallOptions): Promise<CustomerSummary> {
  return fieldsIn(answerData(await apiClient.get(path`/customers/${id}/summary`, options)))
}

export interface CustomerContact {
  id: string
  name?: string | null
  position?: string | null
  department?: string | null
  phone?: string | null
  email?: string | null
  createdAt?: string | null
}

export async function listCustomerContacts(customerId: string, options?: CallOptions): Promise<CustomerContact[]> {
  return recordsIn<CustomerContact>(answerData(await apiClient.get('/contacts', {...options, params: {customerId}})))
}

export interface CustomerPayment {
  id: string
  order?: {orderNo?: string} | null
  amount?: number | string | null
  method?: string | null
  paidAt?: string | null
  createdAt?: string | null
}

export async function listCustomerPayments(id: string, options?: CallOptions): Promise<CustomerPayment[]> {
  return recordsIn<CustomerPayment>(answerData(await apiClient.get(path`/customers/${id}/payments`, options)))
}

export interface CustomerRevisit {
  id: string
  type?: string | null
  reviewer?: {name?: string} | null
  status?: string | null
  satisfaction?: number | string | null
  intention?: string | null
  content?: string | null
  dueAt?: string | null
  completedAt?: string | null
  createdAt?: string | null
}

export async function listCustomerRevisits(
  id: string,
  params: {page?: number; pageSize?: number} = {},
  options?: CallOptions,
): Promise<RecordPage<CustomerRevisit>> {
  return pageIn<CustomerRevisit>(answerData(await apiClient.get(path`/customers/${id}/revisits`, {...options, params})))
}
