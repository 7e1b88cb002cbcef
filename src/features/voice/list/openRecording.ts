import {router} from 'expo-router'

/** With `from` the form comes back to the list after a discard. */
export const openRecording = (id: string) => router.navigate({pathname: '/voice-confirm/[id]', params: {id, from: 'recordings'}})
