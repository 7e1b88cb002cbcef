export {WaChannelsScreen as default} from '@/features/inbox/channels/WaChannelsScreen'
