import {router, useLocalSearchParams} from 'expo-router'
import {path} from '@/core/http/path'
import {goBack} from '@/design/pages/goBack'
import {VoiceProcessingSheet} from './VoiceProcessingSheet'

export function VoiceProcessingScreen() {
  const {id} = useLocalSearchParams<{id?: string}>()
  return <VoiceProcessingSheet onComplete={() => (id ? router.replace(path`/voice-confirm/${id}`) : goBack())} />
}
