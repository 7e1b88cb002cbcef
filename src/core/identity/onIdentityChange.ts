import {useAuthStore} from './authStore'
import type {CurrentUser} from './currentUser'

/** Who is signed in, and to which workspace: "tenantId:userId". Empty when nobody is. */
export const identityOf = (user: CurrentUser | null) => (user ? `${user.tenantId ?? ''}:${user.id}` : '')

export const currentIdentity = () => identityOf(useAuthStore.getState().user)

export const useIdentity = () => useAuthStore(({user}) => identityOf(user))

/** `forget` runs as soon as another person or another workspace is signed in, and at every sign-out. */
export function onIdentityChange(forget: () => void) {
  let last = currentIdentity()
  useAuthStore.subscribe(({user}) => {
    const identity = identityOf(user)
    if (identity === last) return
    last = identity
    forget()
  })
}
