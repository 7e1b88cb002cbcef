export {VoiceProcessingScreen as default} from '@/features/voice/processing/VoiceProcessingScreen'
