import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn} from '@/core/http/listIn'
import {createTenantCache} from '@/core/identity/tenantCache'

/** How the workspace takes in leads; the customers' pool and the phone fields go by it too. */
interface LeadConfig {
  publicSeaByDepartment?: boolean
  defaultPublicSeaDeptId?: string | null
  phoneCountryStrategy?: string
}

const config = createTenantCache<LeadConfig>(300_000)

export const getLeadConfig = (): Promise<LeadConfig> =>
  config.dedupe(async () => fieldsIn(answerData(await apiClient.get('/leads/config/v2'))))
