import {useAuthStore} from './authStore'

/** Whether the signed-in person's workspace has the shared inbox. */
export const useHasInbox = () => useAuthStore(({user}) => user?.features?.whatsappInboxEnabled === true)
