export {RecordingsScreen as default} from '@/features/voice/RecordingsScreen'
