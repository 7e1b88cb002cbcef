import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function SettingsScreen() {
  return <LaterScreen title="more.settings" />
}
