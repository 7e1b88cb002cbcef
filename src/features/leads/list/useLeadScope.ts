import {useEffect, useEffectEvent} from 'react'
import {create} from 'zustand'
import {secureStorage} from '@/core/device/secureStorage'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasExpandedScope} from '@/core/identity/permissions'
import type {CustomerListScope} from '@/features/customers/customerService'

/** The scope last shown in this run of the app, whoever was signed in. It wins over the stored one. */
export const useRememberedScope = create<{scope?: CustomerListScope}>(() => ({}))

const ignore = () => undefined

const showScope = (scope: CustomerListScope) => useRememberedScope.setState({scope})

function chooseScope(scope: CustomerListScope) {
  showScope(scope)
  secureStorage.setLeadListScope(scope).catch(ignore)
}

/** Whose leads the list shows. What `chooseScope` is given also holds at the next start; not so with `showScope`. */
export function useLeadScope() {
  const seesTeam = useAuthStore(state => userHasExpandedScope(state.user?.role))
  const remembered = useRememberedScope(state => state.scope)
  const scopes: CustomerListScope[] = seesTeam ? ['my', 'assigned', 'publicSea'] : ['my', 'publicSea']

  const restore = useEffectEvent((stored: string | null) => {
    const scope = scopes.find(allowed => allowed === stored)
    if (scope && scope !== 'my' && !useRememberedScope.getState().scope) showScope(scope)
  })
  useEffect(() => {
    if (remembered) return
    let counts = true
    secureStorage.getLeadListScope().then(stored => counts && restore(stored), ignore)
    return () => {
      counts = false
    }
  }, [remembered])

  // The role goes first at a sign-out, which is no reason to forget the choice.
  const isSignedIn = useAuthStore(state => Boolean(state.user))
  const isBarred = remembered === 'assigned' && !seesTeam
  useEffect(() => {
    if (isBarred && isSignedIn) chooseScope('my')
  }, [isBarred, isSignedIn])

  return {scope: isBarred ? 'my' : (remembered ?? 'my'), scopes, chooseScope, showScope}
}
