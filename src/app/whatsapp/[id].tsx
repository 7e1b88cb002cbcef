export {WaChatScreen as default} from '@/features/inbox/whatsapp/WaChatScreen'
