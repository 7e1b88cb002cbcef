import {listInboxConversations, type ConversationFilter} from '@/features/inbox/inboxService'
import {useCursorList} from './useCursorList'

export const useInboxConversationList = ({enabled, ...filter}: ConversationFilter & {enabled?: boolean}) =>
  useCursorList(listInboxConversations, filter, {enabled})
