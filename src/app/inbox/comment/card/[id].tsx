import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function CommentCardScreen() {
  return <LaterScreen title="inbox.cardTitle" />
}
