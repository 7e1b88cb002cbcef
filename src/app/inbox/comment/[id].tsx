import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function CommentThreadScreen() {
  return <LaterScreen title="inbox.title" />
}
