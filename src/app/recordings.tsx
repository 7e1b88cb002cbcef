export {RecordingsScreen as default} from '@/features/voice/list/RecordingsScreen'
