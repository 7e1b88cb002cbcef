import {router} from 'expo-router'
import {path} from '@/core/http/path'

/** With `from` the form comes back to the list after a discard. */
export const openRecording = (id: string) => router.push(`${path`/voice-confirm/${id}`}?from=recordings`)
