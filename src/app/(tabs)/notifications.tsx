import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function NotificationsTab() {
  return <LaterModuleScreen title="more.moduleItems.notifications" />
}
