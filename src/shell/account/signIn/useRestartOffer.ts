import {useEffect} from 'react'
import {create} from 'zustand'

import {useAuthStore} from '@/core/identity/authStore'
import {i18n, translate} from '@/core/language/i18n'
import {rtlBoundaryCrossed} from '@/core/language/language'
import {promptRtlRestart} from '@/shell/account/settings/promptRtlRestart'

const useOfferStore = create(() => ({mayRestart: false}))

async function offerRestart() {
  useOfferStore.setState({mayRestart: true})
  useOfferStore.setState({mayRestart: await promptRtlRestart(translate)})
}

/**
 * Offers the restart to whoever signs in with a language that runs the other way. True from the very drawing that shows
 * the person as signed in, until it is sure that this run goes on.
 */
export function useRestartOffer() {
  useEffect(
    () =>
      useAuthStore.subscribe((now, before) => {
        const hasSignedIn = now.isAuthenticated && !before.isAuthenticated && !before.isLoading
        if (hasSignedIn && rtlBoundaryCrossed(i18n.language)) void offerRestart()
      }),
    [],
  )
  return useOfferStore(store => store.mayRestart)
}
