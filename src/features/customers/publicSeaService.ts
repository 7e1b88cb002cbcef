import {messageOf} from '@/core/feedback/messageOf'
import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn, listIn, recordsIn, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'
import {createTenantCache} from '@/core/identity/tenantCache'
import type {LocalizedLabel} from '@/core/language/label'
import {getLeadConfig} from '@/features/leads/leadConfigService'
import type {CustomerRecord} from './customerService'

export async function claimPublicSeaCustomer(id: string) {
  return answerData<CustomerRecord>(await apiClient.post(path`/customers/public-sea/claim/${id}`))
}

export async function releaseCustomerToPublicSea(id: string) {
  return answerData(await apiClient.post(path`/customers/${id}/release`))
}

interface ReleasePrecheck {
  openOpportunityCount?: number
}

/** What a release would leave behind, one entry a customer. */
export async function releasePrecheck(ids: string[]): Promise<ReleasePrecheck[]> {
  const {customers} = fieldsIn(answerData(await apiClient.post('/customers/release-precheck', {ids})))
  return listIn(customers, withTexts<ReleasePrecheck>())
}

interface PublicSeaSettings {
  byDepartment: boolean
  defaultDeptId: string | null
}

/** Never fails: when the settings can't be had, the departments are still offered. */
export async function getPublicSeaSettings(): Promise<PublicSeaSettings> {
  try {
    const {publicSeaByDepartment, defaultPublicSeaDeptId} = await getLeadConfig()
    return {byDepartment: publicSeaByDepartment === true, defaultDeptId: defaultPublicSeaDeptId || null}
  } catch (error) {
    console.warn('[customer.service] public sea settings load failed:', messageOf(error))
    return {byDepartment: true, defaultDeptId: null}
  }
}

export interface PublicSeaDepartment {
  id: string
  /** None for a department at the top. */
  parentId?: string | null
  name?: LocalizedLabel | null
}

const departments = createTenantCache<PublicSeaDepartment[]>(300_000)

export const getPublicSeaDepartments = (options?: {force?: boolean}): Promise<PublicSeaDepartment[]> =>
  departments.dedupe(
    async () => recordsIn<PublicSeaDepartment>(answerData(await apiClient.get('/customers/public-sea/departments'))),
    options,
  )
