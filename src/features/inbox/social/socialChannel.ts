import type {ChatChannel} from '@/features/inbox/chat/chatChannel'
import {
  addSocialNote,
  getSocialMessages,
  listSocialNotes,
  retrySocialMessage,
  sendSocialReply,
  type SocialConversation,
  type SocialMessage,
} from '@/features/inbox/socialService'

export const isTextMessage = ({msgType}: SocialMessage) => !msgType || msgType === 'text'

export const SOCIAL_CHANNEL: ChatChannel<SocialMessage, SocialConversation> = {
  source: 'social',
  getMessages: getSocialMessages,
  listNotes: listSocialNotes,
  addNote: addSocialNote,
  sendReply: (id, row, clientMessageId) => sendSocialReply(id, row.body ?? '', clientMessageId),
  retryMessage: retrySocialMessage,
  newRow: common => ({...common, msgType: 'text'}),
  deliveryFields: providerStatus => ({providerStatus}),
  hasFailed: ({providerStatus}) => providerStatus === 'failed',
  saysTheSame: (row, listed) => isTextMessage(listed) && listed.body === row.body,
}
