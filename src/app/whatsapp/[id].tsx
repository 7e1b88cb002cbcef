import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function WaChatScreen() {
  return <LaterScreen title="waInbox.title" />
}
