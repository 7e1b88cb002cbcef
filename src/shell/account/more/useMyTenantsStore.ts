import {create} from 'zustand'
import {useAuthStore} from '@/core/identity/authStore'
import {messageOf} from '@/core/feedback/messageOf'
import {currentIdentity} from '@/core/identity/onIdentityChange'
import {fetchMyTenants, type MyTenants} from './myTenantsService'

interface MyTenantsState {
  /** The last answer, and whom it belongs to. */
  entry: ({userId: string} & MyTenants) | null
  /** Asks the server, unless the answer for the signed-in person is there. Never fails. */
  load: () => Promise<void>
}

export const useMyTenantsStore = create<MyTenantsState>((set, get) => ({
  entry: null,
  async load() {
    const userId = useAuthStore.getState().user?.id
    if (!userId || get().entry?.userId === userId) return
    const identity = currentIdentity()
    try {
      const answer = await fetchMyTenants()
      if (identity === currentIdentity()) set({entry: {userId, ...answer}})
    } catch (error) {
      console.warn('[my-tenants] fetch failed:', messageOf(error))
    }
  },
}))
