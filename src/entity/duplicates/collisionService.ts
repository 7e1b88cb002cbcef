import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn, recordsIn} from '@/core/http/listIn'
import type {LocalizedLabel} from '@/core/language/label'

/** A record that matches a search but isn't the searcher's. The server tells nothing of it but who has it. */
export interface CollisionItem {
  id: string
  inPublicSea?: boolean
  ownerName?: string | null
  ownerDept?: LocalizedLabel | null
}

interface CollisionResult {
  total: number
  /** There may be fewer than `total`. */
  items: CollisionItem[]
}

export const NO_COLLISIONS: CollisionResult = {total: 0, items: []}

const SHORTEST_KEYWORD = 2

async function lookupCollision(address: string, text?: string | null): Promise<CollisionResult> {
  const keyword = text?.trim() ?? ''
  if (keyword.length < SHORTEST_KEYWORD) return NO_COLLISIONS
  const {total, items} = fieldsIn(answerData(await apiClient.get(address, {params: {keyword}})))
  return {total: Number(total) || 0, items: recordsIn<CollisionItem>(items)}
}

export const lookupCustomerCollision = (keyword?: string | null) => lookupCollision('/customers/lookup-collision', keyword)

export const lookupLeadCollision = (keyword?: string | null) => lookupCollision('/leads/lookup-collision', keyword)
