import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function DistributionScreen() {
  return <LaterScreen title="more.moduleItems.distributionMap" />
}
