export {CommentCardScreen as default} from '@/features/inbox/card/CommentCardScreen'
