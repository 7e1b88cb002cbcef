import {useCallback} from 'react'
import {useFocusEffect} from 'expo-router'
import {useAuthStore} from '@/core/identity/authStore'
import type {TenantMembership} from '@/core/identity/currentUser'
import {useIdentity} from '@/core/identity/onIdentityChange'
import {useMyTenantsStore} from './useMyTenantsStore'

const NO_TENANTS: TenantMembership[] = []

/** The workspaces that the signed-in person can switch between. */
export function useMyTenants() {
  const user = useAuthStore(state => state.user)
  const {entry, load} = useMyTenantsStore()
  const identity = useIdentity()
  // With every visit: a tab stays mounted, and a list that could not be loaded would be missing until the next start.
  // An effect of the focus runs again with each new function, so this one must change with the identity only.
  useFocusEffect(useCallback(() => void (identity && load()), [identity, load]))

  const own = entry && entry.userId === user?.id ? entry : null
  const tenants = own?.tenants ?? NO_TENANTS
  return {
    tenants,
    // The list is kept over a switch, so it may name the workspace before.
    currentTenantId: user?.tenantId || (own?.currentTenantId ?? null),
    hasMultiple: tenants.length >= 2,
  }
}
