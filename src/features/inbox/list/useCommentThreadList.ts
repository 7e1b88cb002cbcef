import {listCommentThreads, type CommentFilter} from '@/features/inbox/commentService'
import {useCursorList} from './useCursorList'

export const useCommentThreadList = (filter: CommentFilter) => useCursorList(listCommentThreads, filter)
