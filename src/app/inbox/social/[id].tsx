import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function SocialChatScreen() {
  return <LaterScreen title="inbox.title" />
}
