import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function RecordingsScreen() {
  return <LaterScreen title="tabs.voiceRecord" />
}
