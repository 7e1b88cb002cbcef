import {router, useLocalSearchParams} from 'expo-router'
import {goBack} from '@/design/pages/goBack'
import {VoiceProcessingSheet} from './VoiceProcessingSheet'

export function VoiceProcessingScreen() {
  const {id} = useLocalSearchParams<{id?: string}>()
  return <VoiceProcessingSheet onComplete={() => (id ? router.replace({pathname: '/voice-confirm/[id]', params: {id}}) : goBack())} />
}
