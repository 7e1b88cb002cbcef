import {router} from 'expo-router'
import {backToFilledForm} from '@/features/voice/confirm/useFilledForm'

/** With `from` the form comes back to the list after a discard. */
export function openRecording(id: string) {
  if (!backToFilledForm(id)) router.navigate({pathname: '/voice-confirm/[id]', params: {id, from: 'recordings'}})
}
