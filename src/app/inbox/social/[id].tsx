export {SocialChatScreen as default} from '@/features/inbox/social/SocialChatScreen'
