import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function VoiceProcessingScreen() {
  return <LaterScreen title="tabs.voiceRecord" />
}
