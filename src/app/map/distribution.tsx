export {DistributionScreen as default} from '@/maps/distribution/DistributionScreen'
