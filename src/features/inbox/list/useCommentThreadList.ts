import {listCommentThreads, type CommentFilter} from '../commentService'
import {useCursorList} from './useCursorList'

export const useCommentThreadList = (filter: CommentFilter) => useCursorList(listCommentThreads, filter)
