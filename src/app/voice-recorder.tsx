import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function VoiceRecorderScreen() {
  return <LaterScreen title="tabs.voiceRecord" />
}
