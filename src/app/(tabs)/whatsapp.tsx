import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function InboxScreen() {
  return <LaterModuleScreen title="inbox.title" />
}
