import {answerDataOrBody} from '@/core/http/answerData'
import {apiClient, type CallOptions} from '@/core/http/apiClient'
import {hasId} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import {documentIn, documentLister, type SalesDocument} from './salesDocument'

export interface ContractRecord extends SalesDocument {
  contractNo?: string | null
  title?: string | null
  /** "pending" while its signing waits for approval. */
  approvalStatus?: string | null
  /** The days stand in their first ten characters. */
  signedAt?: string | null
  effectiveAt?: string | null
  expireAt?: string | null
  creator?: {name?: string | null} | null
  /** The quote that it was made from, and the order that was made from it. */
  quote?: {quoteNo?: string | null} | null
  orderId?: string | null
}

/** What the editor says. */
export interface ContractInput {
  title: string | null
  totalAmount: number | null
  signedAt: string | null
  effectiveAt: string | null
  expireAt: string | null
  metadata?: Record<string, unknown>
}

const contractIn = documentIn<ContractRecord>

export const listContracts = documentLister<ContractRecord>('contracts')

export const getContract = async (id: string, options?: CallOptions) =>
  id ? contractIn(await apiClient.get(path`/contracts/${id}`, options)) : null

export const createContract = async (body: ContractInput & {customerId: string; status: string}) =>
  contractIn(await apiClient.post('/contracts', body))

export const updateContract = async (id: string, body: ContractInput | {status: string}) =>
  contractIn(await apiClient.put(path`/contracts/${id}`, body))

export async function deleteContract(id: string) {
  await apiClient.delete(path`/contracts/${id}`)
}

export const createContractFromQuote = async (quoteId: string) =>
  contractIn(await apiClient.post(path`/contracts/from-quote/${quoteId}`, {}))

/** Null when the answer doesn't name the new order. */
export async function createOrderFromContract(contractId: string) {
  const order = answerDataOrBody<{id: string}>(await apiClient.post(path`/contracts/${contractId}/create-order`, {}))
  return order && hasId(order) ? order : null
}
