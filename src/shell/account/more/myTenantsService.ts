import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn, textOrNull} from '@/core/http/listIn'
import {membershipsIn, type TenantMembership} from '@/core/identity/currentUser'

export interface MyTenants {
  tenants: TenantMembership[]
  /** The workspace that the sign-in belonged to when this was answered. */
  currentTenantId: string | null
}

/** The workspaces of the signed-in person. */
export async function fetchMyTenants(): Promise<MyTenants> {
  const answer = await apiClient.get('/auth/my-tenants', {_silent: true})
  const {tenants, currentTenantId} = fieldsIn(answerData(answer))
  return {tenants: membershipsIn(tenants), currentTenantId: textOrNull(currentTenantId)}
}
