import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function WaChannelsScreen() {
  return <LaterScreen title="waChannels.title" />
}
