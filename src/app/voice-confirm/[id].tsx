import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function VoiceConfirmScreen() {
  return <LaterScreen title="tabs.voiceRecord" />
}
