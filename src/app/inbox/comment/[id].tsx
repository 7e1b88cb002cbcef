export {CommentThreadScreen as default} from '@/features/inbox/comments/CommentThreadScreen'
