import {useEffect} from 'react'
import {useAuthStore} from '@/core/authStore'
import type {TenantMembership} from '@/core/currentUser'
import {useIdentity} from '@/core/onIdentityChange'
import {useMyTenantsStore} from './useMyTenantsStore'

const NO_TENANTS: TenantMembership[] = []

/** The workspaces that the signed-in person can switch between. */
export function useMyTenants() {
  const user = useAuthStore(state => state.user)
  const {entry, load} = useMyTenantsStore()
  const identity = useIdentity()
  useEffect(() => void load(), [identity, load])

  const own = entry && entry.userId === user?.id ? entry : null
  const tenants = own?.tenants ?? NO_TENANTS
  return {
    tenants,
    // The list is kept over a switch, so it may name the workspace before.
    currentTenantId: user?.tenantId || (own?.currentTenantId ?? null),
    hasMultiple: tenants.length >= 2,
  }
}
