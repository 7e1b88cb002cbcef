import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn, recordsIn} from '@/core/http/listIn'
import {path} from '@/core/http/path'

/** A company that works for the provider. */
export interface PartnershipRecord {
  id: string
  companyName?: string | null
  regionCode?: string | null
  status?: 'pending' | 'active' | 'suspended' | 'terminated'
  /** The partner's own workspace, once it is bound. */
  tenant?: {name?: string | null; slug?: string | null} | null
}

/** For pickers: the first hundred. */
export async function listActivePartnerships(providerId: string) {
  const params = {status: 'active', pageSize: 100}
  const {items, records} = fieldsIn(answerData(await apiClient.get(path`/provider/${providerId}/partnerships`, {params})))
  return recordsIn<PartnershipRecord>(items ?? records)
}

export const partnershipDisplayName = ({companyName, tenant, id}: PartnershipRecord) =>
  companyName || tenant?.name || tenant?.slug || id
