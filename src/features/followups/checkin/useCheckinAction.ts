import {useState} from 'react'
import {useAuthStore} from '@/core/identity/authStore'

/** Whether the check-in sheet of a record's page is open, and whether the workspace has check-ins at all. */
export function useCheckinAction() {
  const [visible, setVisible] = useState(false)
  const enabled = useAuthStore(state => state.user?.features?.fieldCheckinEnabled === true)
  return {enabled, visible, open: () => setVisible(true), close: () => setVisible(false)}
}
