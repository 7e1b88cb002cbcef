import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function PartnerDetailScreen() {
  return <LaterScreen title="more.moduleItems.partnerships" />
}
