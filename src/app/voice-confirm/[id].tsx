export {VoiceConfirmScreen as default} from '@/features/voice/confirm/VoiceConfirmScreen'
