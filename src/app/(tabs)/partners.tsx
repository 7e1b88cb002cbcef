import {LaterModuleScreen} from '@/shell/navigation/LaterModuleScreen'

export default function PartnerListScreen() {
  return <LaterModuleScreen title="partners.title" />
}
