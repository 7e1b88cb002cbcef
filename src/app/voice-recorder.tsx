export {VoiceRecorderScreen as default} from '@/features/voice/screen/VoiceRecorderScreen'
