export {TrackLogScreen as default} from '@/shell/developer/TrackLogScreen'
